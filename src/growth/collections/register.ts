/*
 * Connects the collections to the rest of the game through side effects of its import, and exports
 * nothing. It registers the dialogs, a service for items, a startup step, the handlers of two
 * server messages and the checks for the red dots. Server answers are first written to the
 * player's data and then announced by events, and the dots are checked again on events and
 * messages. Views and dots therefore read their data from the shared records.
 */
import { CANGPIN_SOURCE } from '../../core/constants/codes';
import { provideServices } from '../../core/declare-services';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { startup } from '../../core/start/main-manager';
import { itemServices } from '../../items/services';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { featureDots } from '../../ui/dialogs/features';
import { redDots } from '../../ui/red-dots/red-dots';
import { type RedPoint, RedPointId } from '../../ui/red-dots/red-point-id';
import { boxStateOf } from '../../ui/rewards/gift-state';
import { CangManager } from './cang-manager';
import { CangPinJihuoDlg } from './cang-pin-jihuo-dlg';
import { CangPinListView } from './cang-pin-list-view';
import { CangPinPreviewDlg } from './cang-pin-preview-dlg';
import { CangPinShengJiDlg } from './cang-pin-sheng-ji-dlg';
import { CangPinSuitView } from './cang-pin-suit-view';
import { CangPinUpLvView } from './cang-pin-up-lv-view';
import { CangPinView } from './cang-pin-view';
import { CangPingShouJiView } from './cang-ping-shou-ji-view';
import { GEAR_CARD_TYPE, MONSTER_CARD_TYPE } from './card-tables';
import { COLLECTIONS_FEATURE_ID, checkCangRed, checkShoujiRed } from './cards';
import { openCardDialog } from './exhibits';

// Dialogs are registered as factories, so importing this module constructs no view.
dialogs.add(DialogName.CangPinView, () => new CangPinView());
dialogs.add(DialogName.CangPinListView, () => new CangPinListView());
dialogs.add(DialogName.CangPinUpLvView, () => new CangPinUpLvView());
dialogs.add(DialogName.CangPinSuitView, () => new CangPinSuitView());
dialogs.add(DialogName.CangPingShouJiView, () => new CangPingShouJiView());
dialogs.add(DialogName.CangPinJIHuoDlg, () => new CangPinJihuoDlg());
dialogs.add(DialogName.CangPinShengJiDlg, () => new CangPinShengJiDlg());
dialogs.add(DialogName.CangPinPreviewDlg, () => new CangPinPreviewDlg());

provideServices(itemServices, {
  // Gives a function that opens the preview of the card, or a falsy value if no card belongs to
  // the item. The caller can thus tell whether there is anything to open before it offers a tap.
  cardOf(tempId) {
    const card = CangManager.getCangItemByEquipid(tempId);
    return card && (() => openCardDialog(DialogName.CangPinPreviewDlg, card));
  },
});

startup.add('CangManager', { on: 'MAINUI_INIT_FINISH', step: 1, start: () => CangManager.getInstance() });

messages.add(MsgId.S2C_84, 'collections', (card) => {
  // Stored before the event is emitted, because listeners read the record from this map. The
  // message replaces the whole record under its id, so receiving it twice leaves one entry.
  GlobalData.playerData.Cards.set(card.uuid, card);
  EventCenter.instance.emit(EventType.CANGPIN_CHANGE, card);
});
/** For a claimed reward, the view that has sent the request emits the event. */
messages.add(MsgId.S2C_85, 'collections', (reward) => {
  // The message calls the key `id`, while the stored records use `uuid`.
  const { id: uuid, num, status } = reward;
  GlobalData.playerData.Cardsj.set(uuid, { uuid, num, status });
  // The red dots do not depend on this event for a claimed reward, since they also listen to the
  // message itself.
  if (boxStateOf(status) !== 'claimed') EventCenter.instance.emit(EventType.CANGPIN_SHOUJI_CHANGE, reward);
});

// Red dots

const { ALL, FIELD, FUBEN, TESHU } = CANGPIN_SOURCE;
const manager = () => CangManager.getInstance();
/**
 * For all sources the manager gives one flat list of cards, which is checked as a whole.
 */
const checkCardsOf = (type: number) => () => checkCangRed(manager().getCangDataByType(type, ALL));
/**
 * For a single source the manager gives one list for each place, so the dot is lit as soon as one
 * of the places has something to do.
 */
const checkCardsFrom = (type: number, source: number) => () =>
  manager().getCangDataByType(type, source).some(checkCangRed);
const checkSetsOf = (type: number) => () => CangManager.checkCangSuitRed(type, ALL);
const checkRewardsOf = (type: number) => () => checkShoujiRed(manager().getSjDataByIndex(type));

/**
 * Each dot stands beside its check because `ids` and the results of `check` are both mapped from
 * this list and are matched by position. A new dot needs only a new pair here.
 */
const dotChecks: readonly (readonly [id: RedPoint, isLit: () => boolean])[] = [
  [RedPointId.cangpin_1_4, checkCardsOf(GEAR_CARD_TYPE)],
  [RedPointId.cangpin_1_0, checkCardsFrom(GEAR_CARD_TYPE, FIELD)],
  [RedPointId.cangpin_1_1, checkCardsFrom(GEAR_CARD_TYPE, FUBEN)],
  [RedPointId.cangpin_1_3, checkCardsFrom(GEAR_CARD_TYPE, TESHU)],
  [RedPointId.cangpin_2_4, checkSetsOf(GEAR_CARD_TYPE)],
  [RedPointId.cangpin10_1_4, checkCardsOf(MONSTER_CARD_TYPE)],
  [RedPointId.cangpin10_1_0, checkCardsFrom(MONSTER_CARD_TYPE, FIELD)],
  [RedPointId.cangpin10_1_1, checkCardsFrom(MONSTER_CARD_TYPE, FUBEN)],
  [RedPointId.cangpin10_2_4, checkSetsOf(MONSTER_CARD_TYPE)],
  [RedPointId.cangpin_3_0, checkRewardsOf(0)],
  [RedPointId.cangpin_3_1, checkRewardsOf(1)],
  [RedPointId.cangpin_3_2, checkRewardsOf(2)],
];

// `on` must name every event after which a check can change its answer. The player's level is
// among them because it limits which cards can be activated.
redDots.add('checkCangPin', {
  ids: dotChecks.map(([id]) => id),
  group: RedPointId.cangpin,
  gate: COLLECTIONS_FEATURE_ID,
  on: [EventType.CANGPIN_UPDATE, EventType.CANGPIN_SHOUJI_CHANGE, EventType.ROLE_ATTR_LEVEL_CHANGE, MsgId.S2C_85],
  // Runs all checks and returns their answers in the order of `ids`, so the first answer belongs
  // to `cangpin_1_4`.
  check: () => dotChecks.map(([, isLit]) => isLit()),
});
// The feature shows the dot of the whole group, not those of its parts.
featureDots.add(COLLECTIONS_FEATURE_ID, [RedPointId.cangpin]);
