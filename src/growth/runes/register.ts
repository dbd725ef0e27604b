import { combatServices } from '../../combat/services';
import { provideServices } from '../../core/declare-services';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { itemServices } from '../../items/services';
import { inquiries } from '../../net/inquiries';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { featureDots } from '../../ui/dialogs/features';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { RedPointManager } from '../../ui/red-dots/red-point-manager';
import { FuwenPackageDlg } from './fuwen-package-dlg';
import { FuwenActivateDlg } from './raising/fuwen-activate-dlg';
import { FuwenItemInfoDlg } from './raising/fuwen-item-info-dlg';
import { FuwenItemUpDlg } from './raising/fuwen-item-up-dlg';
import { runeEffectText } from './rune-strength';
import { runeTable } from './rune-table';
import {
  canEnableRune,
  canRaiseRune,
  changeByRunes,
  enabledRuneOf,
  RUNES_FEATURE_ID,
  runeClassOf,
  setRunes,
  skillsWithRunes,
} from './runes';
import { FuWenChooseSureDlg } from './summons/fu-wen-choose-sure-dlg';
import { FuwenCallDlg } from './summons/fuwen-call-dlg';
import { FuwenChanceDlg } from './summons/fuwen-chance-dlg';
import { Summons } from './summons/summons';
import './icons';

dialogs.add(DialogName.FuwenCallDlg, () => new FuwenCallDlg());
dialogs.add(DialogName.FuwenChanceDlg, () => new FuwenChanceDlg());
dialogs.add(DialogName.FuWenChooseSureDlg, () => new FuWenChooseSureDlg());
dialogs.add(DialogName.FuwenPackageDlg, () => new FuwenPackageDlg());
dialogs.add(DialogName.FuwenActivateDlg, () => new FuwenActivateDlg());
dialogs.add(DialogName.FuwenItemInfoDlg, () => new FuwenItemInfoDlg());
dialogs.add(DialogName.FuwenItemUpDlg, () => new FuwenItemUpDlg());

provideServices(combatServices, {
  runeChange: changeByRunes,
  canEnableRune,
  canRaiseRune,
  skillIcon: (skillId) => enabledRuneOf(skillId)?.row.skillImg ?? '',
});
provideServices(itemServices, {
  runeVocation: runeClassOf,
  runeEffect(tempId) {
    const row = runeTable.get(tempId);
    return row ? runeEffectText(row) : '';
  },
});

// The player's runes

const { S2C_984, S2C_985, S2C_986, S2C_988, S2C_989 } = MsgId;
for (const id of [S2C_984, S2C_985, S2C_986, S2C_988, S2C_989] as const) messages.add(id, 'runes', setRunes);
messages.add(MsgId.S2C_983, 'runes', ({ list }) => list.forEach(setRunes));
// Emits the change after a reconnect, which brings new player data.
messages.add(MsgId.S2C_4, 'runes', () => EventCenter.instance.emit(EventType.SKILL_CHANGE_UP));

// Summons

inquiries.add('Summons', {
  gate: RUNES_FEATURE_ID,
  on: [EventType.DAY_UPDATE],
  shownIn: [DialogName.FuwenCallDlg],
  until: () => Summons.getInstance().info.resetTime,
  ask: () => Summons.getInstance().requestInfo(),
});
messages.add(MsgId.S2C_981, 'runes', (info) => Summons.getInstance().setInfo(info));
messages.add(MsgId.S2C_982, 'runes', ({ info }) => info && Summons.getInstance().setInfo(info));

// Red dots

const { fuwen_freeCall_count, fuwen_upgrade, fuwen_canqiyong, fuwen_red } = RedPointId;
const RUNE_EVENTS = [EventType.SKILL_CHANGE_UP, EventType.ITEM_CHANGE] as const;
const hasFreeSummon = () => RedPointManager.freeFuWenCallCount + RedPointManager.freeVideoCallCount > 0;
const canRaiseAnyRune = () => skillsWithRunes().some(canRaiseRune);
const canEnableAnyRune = () => skillsWithRunes().some(canEnableRune);

redDots.add('checkFuWenFreeCallRed', {
  ids: [fuwen_freeCall_count],
  gate: RUNES_FEATURE_ID,
  on: [MsgId.S2C_981, MsgId.S2C_982],
  check: hasFreeSummon,
});
redDots.add('checkFuWenUpgradeRed', {
  ids: [fuwen_upgrade],
  gate: RUNES_FEATURE_ID,
  on: RUNE_EVENTS,
  check: canRaiseAnyRune,
});
redDots.add('checkFuWenUpQiYongRed', {
  ids: [fuwen_canqiyong],
  gate: RUNES_FEATURE_ID,
  on: RUNE_EVENTS,
  check: canEnableAnyRune,
});
redDots.add('checkFuWenRed', {
  ids: [fuwen_red],
  gate: RUNES_FEATURE_ID,
  on: [MsgId.S2C_981, MsgId.S2C_982, ...RUNE_EVENTS],
  check: () => hasFreeSummon() || canRaiseAnyRune() || canEnableAnyRune(),
});
featureDots.add('so_juese', [fuwen_red]);
