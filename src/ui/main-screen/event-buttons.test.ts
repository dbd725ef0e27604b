import { expect, test, vi } from 'vitest';
import { provideServices } from '../../core/declare-services';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MyLog } from '../../core/my-log';
import { services } from '../../core/services';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { stage } from '../../engine/game';
import { player } from '../../engine/testing/player';
import { BaseDialog } from '../dialogs/base-dialog';
import { DialogName } from '../dialogs/dialog-name';
import { dialogs } from '../dialogs/dialogs';
import { featureDots } from '../dialogs/features';
import { RedPointId } from '../red-dots/red-point-id';
import { EventButtons } from './event-buttons';

const open = new Set(['so_spring', 'so_hunt', 'so_mail', 'so_sale']);
provideServices(services, { isOpenById: (id) => open.has(id) });
dialogs.add(DialogName.SpringDlg, () => new BaseDialog());
featureDots.add('so_spring', [RedPointId.spring_pass]);

test('an event has a button while it lasts and its dialog exists, with a red dot until it was opened', async () => {
  vi.spyOn(MyLog, 'log').mockReturnValue();
  const row = (id: string, btnId: string, dialog: DialogName, aid = 1) => ({
    id,
    btnId,
    aid,
    name: id,
    cmd: ['open', dialog],
  });
  setTable(DataFileName.SystemOpenData, [
    row('so_spring', 'springBtn', DialogName.SpringDlg),
    row('so_summer', 'summerBtn', DialogName.SpringDlg),
    row('so_hunt', 'huntBtn', DialogName.XunHuanDlg),
    row('so_mail', 'btn_mail', DialogName.SpringDlg, 2),
    row('so_sale', 'saleBtn', DialogName.SpringDlg),
  ]);
  const { node } = new EventButtons();
  stage.addChild(node);
  const shown = async () => {
    for (let i = 0; i < 5; i++) await Promise.resolve();
    return node.nodes
      .filter(({ visible }) => visible)
      .map(({ label }) => [label, node.find(`${label}/redPoint`)?.visible]);
  };
  const sale = ['saleBtn', true];
  expect(await shown()).toEqual([['springBtn', true], sale]);
  await player.tap('springBtn');
  expect(await shown()).toEqual([['springBtn', false], sale]);
  open.delete('so_spring');
  EventCenter.instance.emit(EventType.SYSTEM_CLOSE, { id: 'so_spring' });
  expect(await shown()).toEqual([sale]);
});
