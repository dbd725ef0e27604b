/*
 * Stages two fights on the main screen from fixed data: quests, monster cells, messages and
 * attribute gains. Both scenes open the main screen first, then put their monsters on the map,
 * because the attack needs the id that adding a monster returns. The attack stores this id in
 * GlobalData and announces it through events, while offers and messages go straight to their own
 * managers. The first scene also shows a guide hint and ends by raising the attributes.
 */
import { ThingType } from '../src/core/constants/codes';
import { MsgType } from '../src/core/constants/const';
import { EventCenter } from '../src/core/events/event-center';
import { EventType } from '../src/core/events/event-type';
import { GlobalData } from '../src/core/record/global-data';
import { NET_ATT } from '../src/core/record/net-att';
import { TASK_STATUS } from '../src/core/record/quests';
import { GuideManager } from '../src/hud/guide/guide-manager';
import { ChatBullet } from '../src/social/chat-over-world/chat-bullet';
import { MsgManager } from '../src/ui/messages/msg-manager';
import { uiServices } from '../src/ui/services';
import { askInPassing } from '../src/ui/turns/question-row';
import { createChat } from './create-chat';
import { addMonster, addPlayer, changeAttributes } from './crowd';
import { openMainScreen } from './main-screen';

/**
 * Cell from which every position here is counted: the other player stands at x 16 and the boss at
 * x 20, both at y 17.
 */
const START = { x: 18, y: 17 };
/** Offsets in cells from the player to the three monsters that attack. */
const MONSTER_OFFSETS = [
  [1, 0],
  [-1, 0],
  [1, 1],
] as const;
const HOPPER_ID = 'M100001';
const BOSS_ID = '20006';

const { TASK_STATE_ACCEPTED, TASK_STATE_COMPLETE } = TASK_STATUS;
const quests = {
  finishTasks: ['TM100001'],
  acceptTasks: [
    { id: 'TM100002', status: TASK_STATE_ACCEPTED, list: [{ it1: 0, it2: 1 }], limit: 0 },
    { id: 'TB100002', status: TASK_STATE_COMPLETE, list: [{ it1: 0, it2: 6 }], limit: 0 },
  ],
};

/**
 * The id is stored before the events go out, so a handler that reads playerData.targetId already
 * finds the new target.
 */
function attack(targetId: string): void {
  const { instance: events } = EventCenter;
  GlobalData.playerData.targetId = targetId;
  events.emit(EventType.VIEW_TARGET_CHANGE, { targetId });
  events.emit(EventType.THING_INJURY, targetId, 700, 3);
}

function showMessages(): void {
  const say = (thing: string, count: number) => MsgManager.addMsgLog(`Obtain: ${thing}`, `X${count}`);
  for (const [thing, count] of [
    ['Bound Gold', 5],
    ['Enhancement Stone', 1],
    ['Thick Hide', 1],
    ['Bound Gold', 4],
  ] as const)
    say(thing, count);
  MsgManager.showMsg('Pebble imp: 1/6', MsgType.MIDDLE_BOTTOM);
  // Shows at most six chat lines, and none while there is no ChatBullet instance.
  for (const line of createChat().slice(0, 6)) ChatBullet.instace?.showBullet(line);
}

function offerItem(): void {
  // A function rather than a finished cell, so each call builds a new one.
  const picture = () => {
    const cell = uiServices.createItemCell(72);
    cell.init({ tempId: 'E0010007' });
    return cell;
  };
  askInPassing({ picture, name: 'Gleaming Fernhollow Bow', gain: () => 204, button: 'Equip', onAgree() {} });
}

/** Shows everything at once: three monsters beside another player, an offer with its hint, and a new level. */
export function openFight(): void {
  openMainScreen(quests);
  addPlayer({ x: START.x - 2, y: START.y });
  // All three monsters are added, but only the id of the first, at cell 19, 17, is kept as the
  // target.
  const [first] = MONSTER_OFFSETS.map(([x, y]) =>
    addMonster(ThingType.THING_MONSTER, HOPPER_ID, { x: START.x + x, y: START.y + y }),
  );
  attack(first!);
  offerItem();
  GuideManager.getInstance().showGuideView('gear1');
  showMessages();
  const { playerData } = GlobalData;
  // Attributes are handed over as text and as new totals, not as gains: a level of 30 with a gain
  // of 1 becomes '31'.
  const more = (key: number, gain: number) => `${playerData.getNetNumber(key) + gain}`;
  const { net_lv, net_maxHp, net_minAttack, net_maxAttack, net_defense, net_baoJi } = NET_ATT;
  changeAttributes('', {
    [net_lv]: more(net_lv, 1),
    [net_maxHp]: more(net_maxHp, 190),
    [net_minAttack]: more(net_minAttack, 3),
    [net_maxAttack]: more(net_maxAttack, 3),
    [net_defense]: more(net_defense, 5),
    [net_baoJi]: more(net_baoJi, 0.01),
  });
}

/** Shows the same with a boss, which hides most of it. */
export function openBoss(): void {
  openMainScreen(quests);
  attack(addMonster(ThingType.THING_MONSTER, BOSS_ID, { x: START.x + 2, y: START.y }));
  offerItem();
  showMessages();
}
