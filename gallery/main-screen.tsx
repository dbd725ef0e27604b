/*
 * Opens the game's main screen from the gallery, either plain or with everything that it can show.
 * Importing the module registers a few buttons and parts of its own; `openMainScreen` then feeds
 * sample data to the game's managers, messages and events and shows the main dialog. The shared
 * flag `isFull` steers the buttons and the placeholder for buffs, so it must be set before the
 * dialog is built. The gallery is only hidden meanwhile, and a button on the main screen brings it
 * back.
 */
import { ThingType } from '../src/core/constants/codes';
import { ShortcutBtnType } from '../src/core/constants/const';
import { EventCenter } from '../src/core/events/event-center';
import { EventType } from '../src/core/events/event-type';
import { GlobalData } from '../src/core/record/global-data';
import { NET_ATT } from '../src/core/record/net-att';
import { SvrTimeUtils } from '../src/core/time/svr-time-utils';
import { HOUR } from '../src/core/time/time-display';
import { Component } from '../src/engine/component';
import { stage } from '../src/engine/game';
import { make } from '../src/engine/make';
import { hudServices } from '../src/hud/services';
import { TaskManager } from '../src/hud/tasks/task-manager';
import { SysOpenManager } from '../src/hud/unlocking/sys-open-manager';
import '../src/login/activities/gift-buttons';
import { MsgId } from '../src/net/message-proto';
import { messages } from '../src/net/messages';
import { DialogName } from '../src/ui/dialogs/dialog-name';
import { LayerManager } from '../src/ui/dialogs/layer-manager';
import { Row } from '../src/ui/kit/box';
import { Button } from '../src/ui/kit/button';
import { mainButtons } from '../src/ui/main-screen/main-buttons';
import { mainParts } from '../src/ui/main-screen/main-parts';
import { MsgManager } from '../src/ui/messages/msg-manager';
import { addMonster, changeAttributes } from './crowd';

type Quests = Parameters<TaskManager['initTask']>[0];

const START = { mapId: 'm1001', x: 18, y: 17 };
/** Cell of the monster. */
const HOPPER_CELL = { x: 22, y: 15 };

/** Whether the main screen shows everything that it can show at once. */
let isFull = false;

/** A feature that unlocks with a level, and whose button isn't on the main screen. */
mainButtons.add('galleryFriends', {
  order: 300,
  icon: 'friends',
  text: 'Friends',
  system: 'so_friend',
  onTap() {},
  isShown: () => !isFull,
});

/**
 * `own` is a shallow copy taken before any change, since `resetButtons` writes into `row` itself.
 * A button added after this line wouldn't be covered, so `galleryFriends` has to be added above.
 */
const buttonRows = mainButtons.entries().map(([, row]) => ({ row, own: { ...row } }));

/** Resets all buttons. If the main screen is full, all of them are shown, whatever their conditions. */
function resetButtons(): void {
  for (const { row, own } of buttonRows) {
    Object.assign(row, own);
    // Rows of the system 'so_friend', `galleryFriends` among them, keep their own conditions even
    // on a full screen.
    if (!isFull || own.system === 'so_friend') continue;
    const onTap = () => MsgManager.showText('Here it would open.');
    Object.assign(row, { system: undefined, dialog: undefined, onTap, isShown: () => true });
    // Only buttons that have a condition for dots get one, so the others stay without.
    if (own.dots) row.dots = () => true;
  }
}

/** Starts events with a countdown, and those that ask for the player's attention. */
function beginEvents(): void {
  const { instance: events } = EventCenter;
  const now = SvrTimeUtils.svrCurTime;
  GlobalData.playerData.shouChongStatus = [{ str: 'first', ints: [-1, -1, -1] }];
  // Replaced before the events below, so a listener that asks for the gift while handling them
  // gets an end five hours from now.
  Object.assign(hudServices, {
    votLimitGiftInfo: () => ({ intValue: 0, strValue: `${now + 5 * HOUR}` }),
  });
  // This message carries an end time as text, so `now` is added, while the next two events carry a
  // duration. The values differ, so the countdowns can be told apart: 84, 12 and 42 minutes.
  events.emit(MsgId.S2C_1461, 0, { intValue: 1, strValue: `${now + 1.4 * HOUR}` });
  events.emit(EventType.BATTLEFRONT_STATE_UP, { phase: 1, leftTime: 0.2 * HOUR });
  events.emit(EventType.LimitTimeGift_OPEN, { show: true, time: 0.7 * HOUR });
  events.emit(EventType.SHOUCHONGTIP, true);
}

/** Placeholder for eight buffs below the target. */
mainParts.add('galleryBuffs', {
  area: 'target',
  order: 100,
  // `isFull` is read when the part is created, so a change shows only once the main screen is
  // opened anew. The empty component is there because `create` has to return one in either case.
  create: () =>
    isFull ? make(Row, { name: 'buffs', skin: 'sunk', style: { width: 222, height: 70 } }) : make(Component, {}),
});
mainParts.add('galleryBack', {
  area: 'line',
  order: 10,
  inDungeons: true,
  create: () =>
    make(Row, {
      justify: 'center',
      style: { marginTop: -30 },
      children: make(Button, { name: 'btnBack', text: 'Back to the gallery', size: 'small', onTap: returnToGallery }),
    }),
});

const showGallery = (isShown: boolean) => {
  // The name is the one under which the gallery is added to the main scene. If it isn't on the
  // stage, this throws.
  stage.find('Gallery')!.visible = isShown;
};

function returnToGallery(): void {
  // The main screen is itself a dialog, and others may have been opened from it. Closing
  // `DialogName.MainUI` alone could leave one of them over the gallery.
  for (const dialog of LayerManager.instance!.openDialogNames) LayerManager.instance!.closeDlg(dialog);
  showGallery(true);
}

/**
 * Opens the main screen over the world, for a character with these quests. `full`: with everything that it can show.
 */
export function openMainScreen(quests: Partial<Quests>, full = false): void {
  isFull = full;
  resetButtons();
  const { playerData } = GlobalData;
  const layers = LayerManager.instance!;
  showGallery(false);
  // Puts the player on the map only if there is no map or no player yet, so opening the screen
  // again keeps the world as it is.
  if (!playerData.curMapId || !GlobalData.player) messages.deliver(MsgId.S2C_37, START);
  // The caller's lists are spread last and replace the empty ones, so a list that isn't given
  // counts as empty.
  TaskManager.getInstance().initTask({ finishTasks: [], canAcceptTasks: [], acceptTasks: [], ...quests } as Quests);
  // Closed here and shown again below, so that the screen is built anew from the buttons, quests
  // and features of this call.
  layers.closeDlg(DialogName.MainUI);
  const functions = SysOpenManager.getInstance();
  // Assigned before `initDatas`, so that the data is set up with the flag of this call.
  Object.assign(functions, { isAllOpen: full });
  functions.initDatas();
  if (full) beginEvents();
  layers.showDlg(DialogName.MainUI);
  if (!full) return;
  const money = { [NET_ATT.net_money]: '99999999', [NET_ATT.net_bind_money]: '99999999' };
  const gems = { [NET_ATT.net_gold]: '99999999', [NET_ATT.net_bind_gold]: '99999999' };
  changeAttributes('', {
    ...money,
    ...gems,
    [NET_ATT.net_name]: 's1.Wilhelmina Thistledown',
    [NET_ATT.net_zhanli]: '99999999',
  });
  for (const type of [ShortcutBtnType.Mail, ShortcutBtnType.Friend, ShortcutBtnType.Guild])
    layers.addTipsByShortcutBtn(type, () => MsgManager.showText('Here it would open.'), '', 3);
  // The monster has to be added first, as the event names its id as the target. Its cell is 4
  // columns and 2 rows away from `START`, so it stands near the player.
  const targetId = addMonster(ThingType.THING_MONSTER, 'M100001', HOPPER_CELL);
  EventCenter.instance.emit(EventType.VIEW_TARGET_CHANGE, { targetId });
}
