import { expect, test, vi } from 'vitest';
import { commands } from '../../core/cmd-utils';
import { services } from '../../core/services';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { make } from '../../engine/make';
import { MsgManager } from '../messages/msg-manager';
import { MenuBtn } from './menu-btn';

test('a menu button opens its function, or tells how to unlock it', () => {
  const go = vi.fn();
  const toast = vi.spyOn(MsgManager, 'showText').mockImplementation(() => {});
  commands.add('npc', go);
  setTable(DataFileName.SystemOpenData, [{ id: 'so_arena', desc: 'Opens at level 20', cmd: ['npc', '10001'] }]);
  const button = make(MenuBtn, { bindSystem: 'so_arena' });

  Object.assign(services, { isOpenById: () => false });
  button.press.onTap!();
  expect(toast).toHaveBeenCalledWith('Opens at level 20');
  expect(go).not.toHaveBeenCalled();
  Object.assign(services, { isOpenById: () => true });
  button.press.onTap!();
  expect(go.mock.lastCall?.[0]).toEqual([10001]);
});
