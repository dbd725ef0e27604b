/*
 * Adds the main-screen buttons for AFK, hunting, raids, elites, the battleground and the
 * expedition when it is imported. Values that change during play are functions, which read the
 * state kept by OfferManager, ActManager or the player's data when they are called. The events
 * under "asks" are those after which a button has to look at that state again.
 */
import { CmdUtils } from '../../core/cmd-utils';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { GlobalData } from '../../core/record/global-data';
import { TimeDisplay } from '../../core/time/time-display';
import { ActManager } from '../../login/activities/act-manager';
import { MsgId } from '../../net/message-proto';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { mainButtons } from '../../ui/main-screen/main-buttons';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { AFK_FEATURE_ID } from './feed';
import './icons';
import { isOnExpedition, OfferManager } from './offer-manager';
import { isRaidEvent, RaidIcon } from './raid-icon';

/** Index of the battleground's tab in the arena dialog. */
const BATTLEGROUND_TAB = 2;

mainButtons.add('guajiNode', {
  order: 140,
  icon: 'afk',
  text: 'AFK',
  system: AFK_FEATURE_ID,
  dialog: DialogName.TuoGuanGuaJi,
  dots: [RedPointId.tuoguanBag, RedPointId.tuoguan_addTime],
  // Decides at the moment of the tap, because the AFK state can change while the button is
  // visible.
  onTap() {
    const { TuoGuanInfo, TuoGuanGuaJi } = DialogName;
    LayerManager.showDlgById(GlobalData.playerData.isAfk ? TuoGuanInfo : TuoGuanGuaJi);
  },
});

mainButtons.add('tuijianGuajiBtn', {
  order: 150,
  icon: 'hunting',
  text: 'Hunting',
  system: 'so_tuijianguaji',
  dialog: DialogName.TuiJianGuaJi,
});

/** Red dots of the raid event. */
const raidEventDots = [
  RedPointId.tb_sign,
  RedPointId.tb_recharge_gift,
  RedPointId.tb_money_gift,
  RedPointId.tb_mingluo,
  RedPointId.tb_zhanling,
  RedPointId.tb_task,
  RedPointId.tb_juanxian_jiake,
  RedPointId.tb_zhanling_2,
  RedPointId.tb_task_2,
  RedPointId.tb_juanxian_jiejing,
];

mainButtons.add('tuanbenNode', {
  order: 160,
  icon: () => new RaidIcon(),
  text: 'Raids',
  system: 'so_teamfuben',
  // Checks the same dialog that a tap would lead to, so the button is hidden if that dialog isn't
  // registered.
  isShown: () => !!dialogs.get(isRaidEvent() ? DialogName.TBMainDlg : DialogName.TeamFuBenView),
  asks: [EventType.TB_OPEN_INFO_UPDATE],
  dots: raidEventDots,
  onTap() {
    if (isRaidEvent()) LayerManager.showDlgById(DialogName.TBMainDlg);
    else CmdUtils.doCmdOption(['mainbottom', 0, 2, 'tuanben']);
  },
});

mainButtons.add('xiyouBossBtn', {
  order: 170,
  icon: 'elites',
  text: 'Elites',
  system: 'so_xiyouboss',
  dialog: DialogName.XiYouBossDlg,
  // On quiet maps, undefined leaves the button as it was, shown or hidden, whereas false would
  // hide it.
  isShown: () => (GameUtils.isQuietMap() ? undefined : true),
});

/**
 * Has to be called anew for each use: OfferManager replaces the whole object with every update, so
 * a kept reference would go stale.
 */
const battleState = () => OfferManager.getInstance().battle;
/** Texts by the phase of the battle, no wider than the button. */
const battleTexts = ['', 'Not Open', 'Starting', 'Matching'];

mainButtons.add('btnBattleFront', {
  order: 180,
  icon: 'battleground',
  // Phase 0 has an empty text and phases above 3 have none, so both fall back to "Battle".
  text: () => battleTexts[battleState().phase] || 'Battle',
  system: 'so_moxizhanchang',
  dialog: DialogName.ArenaDlg,
  onTap: () => LayerManager.showDlgById(DialogName.ArenaDlg, { tab: BATTLEGROUND_TAB }),
  asks: [EventType.BATTLEFRONT_STATE_UP],
  dots: [RedPointId.moxi_task_red],
  countdown: {
    // Counts down in phase 1 only. In other phases undefined hides the countdown, though an end is
    // stored for them too.
    endsAt: () => (battleState().phase === 1 ? battleState().end : undefined),
    display: TimeDisplay.DISPLAY_SPECIAL_1,
    zero: '00:00:00',
  },
});

mainButtons.add('btnJiheyuanzheng', {
  order: 190,
  icon: 'expedition',
  text: 'Heroes',
  system: 'so_jijieyuanzheng',
  dialog: DialogName.JiheyuanzhengDlg,
  isShown: isOnExpedition,
  asks: [MsgId.S2C_1461],
  countdown: {
    // Without data this is NaN, but then isOnExpedition hides the button anyway.
    endsAt: () => Number(ActManager.getInstance().jiheyuanzhengData?.strValue),
    display: TimeDisplay.DISPLAY_SPECIAL_1,
    zero: '00:00',
  },
});
