import { ShortcutBtnType } from '../src/core/constants/const';
import { EventCenter } from '../src/core/events/event-center';
import { EventType } from '../src/core/events/event-type';
import { GlobalData } from '../src/core/record/global-data';
import { NET_ATT } from '../src/core/record/net-att';
import { Component } from '../src/engine/component';
import { stage } from '../src/engine/game';
import { make } from '../src/engine/make';
import { TaskManager } from '../src/hud/tasks/task-manager';
import { SysOpenManager } from '../src/hud/unlocking/sys-open-manager';
import { MsgId } from '../src/net/message-proto';
import { messages } from '../src/net/messages';
import { DialogName } from '../src/ui/dialogs/dialog-name';
import { LayerManager } from '../src/ui/dialogs/layer-manager';
import { Row } from '../src/ui/kit/box';
import { Button } from '../src/ui/kit/button';
import type { IconName } from '../src/ui/kit/icon-names';
import { mainButtons } from '../src/ui/main-screen/main-buttons';
import { mainParts } from '../src/ui/main-screen/main-parts';
import { MsgManager } from '../src/ui/messages/msg-manager';
import { change, kinds } from './crowd';

type Quests = Parameters<TaskManager['initTask']>[0];

const HERE = { mapId: 'm1001', x: 18, y: 17 };
/** Cells from the player to the people who stand there, and to a monster. */
const HOPPER = { x: 22, y: 15 };

/** The main screen is filled to the brim. */
let isFull = false;

const others: readonly (readonly [icon: IconName, text: string, system?: string])[] = [
  ['levelUp', 'Stronger'],
  ['friends', 'Friends', 'so_friend'],
  ['calendar', 'Daily'],
  ['map', 'Guide'],
  ['gifts', 'Gifts'],
  ['coins', 'Shop'],
  ['arena', 'Arena'],
  ['first', 'Ranking'],
  ['honour', 'Trophies'],
  ['guild', 'Battle'],
];
for (const [i, [icon, text, system]] of others.entries())
  mainButtons.add(`gallery${text}`, {
    order: 100 + i * 10,
    icon,
    text,
    system,
    onTap() {},
    isShown: () => isFull || !!system,
  });

/** Room for eight buffs below the target. */
mainParts.add('galleryBuffs', {
  area: 'target',
  order: 100,
  create: () =>
    isFull ? make(Row, { name: 'buffs', skin: 'sunk', style: { width: 222, height: 70 } }) : make(Component, {}),
});
mainParts.add('galleryBack', {
  area: 'bottom',
  order: 10,
  inDungeons: true,
  create: () =>
    make(Row, {
      justify: 'center',
      children: make(Button, { name: 'btnBack', text: 'Back to the gallery', size: 'small', onTap: leave }),
    }),
});

const showGallery = (isShown: boolean) => {
  stage.find('Gallery')!.visible = isShown;
};

function leave(): void {
  for (const dialog of LayerManager.instance!.openDialogs) LayerManager.instance!.closeDlg(dialog);
  showGallery(true);
}

/** Opens the main screen over the world, for a character with these quests. */
export function openMainScreen(quests: Partial<Quests>, full = false): void {
  isFull = full;
  const { playerData } = GlobalData;
  const layers = LayerManager.instance!;
  showGallery(false);
  if (!playerData.curMapId || !GlobalData.player) messages.deliver(MsgId.S2C_37, HERE);
  TaskManager.getInstance().initTask({ finishTasks: [], canAcceptTasks: [], acceptTasks: [], ...quests } as Quests);
  SysOpenManager.getInstance().initDatas();
  layers.closeDlg(DialogName.MainUI);
  layers.showDlg(DialogName.MainUI);
  if (!full) return;
  const money = { [NET_ATT.net_money]: '99999999', [NET_ATT.net_bind_money]: '99999999' };
  const gems = { [NET_ATT.net_gold]: '99999999', [NET_ATT.net_bind_gold]: '99999999' };
  change('', { ...money, ...gems, [NET_ATT.net_name]: 's1.Wilhelmina Thistledown', [NET_ATT.net_zhanli]: '99999999' });
  for (const type of [ShortcutBtnType.Mail, ShortcutBtnType.Friend, ShortcutBtnType.Guild])
    layers.addTipsByShortcutBtn(type, () => MsgManager.showText('Here it would open.'), '', 3);
  const targetId = kinds.Monster!(HOPPER, '');
  EventCenter.instance.emit(EventType.VIEW_TARGET_CHANGE, { targetId });
}
