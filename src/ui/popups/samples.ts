/*
 * Registers example parameters for the dialogs of this folder. Each entry is a function that
 * returns a list, with one element for each way to show the dialog, so configuration and texts are
 * read when the function is called and not on import.
 */
import { COST_MONEY_TYPE } from '../../core/constants/codes';
import { StringUtils } from '../../core/string-utils';
import { ConfigManager } from '../../core/tables/config-manager';
import { DataFileName } from '../../core/tables/data-file-name';
import { LanguageConst } from '../../core/texts/language-const';
import { DialogName } from '../dialogs/dialog-name';
import { samples } from '../dialogs/samples';

const sampleGear = [
  ...['E0010001', 'E0010002', 'E0010003', 'E0010004', 'E0010005', 'E0010006', 'E0010007', 'E0030001'],
  ...['E0030002', 'E0030003', 'E0030004', 'E0030005', 'E0030006', 'F0010001', 'F0010002', 'F0010003'],
];
/**
 * The options are spread last, so they can add to or replace the list and onOk. The default list
 * holds 16 pieces of gear.
 */
const sampleChoice = (options = {}) => ({ list: sampleGear.map((tempId) => ({ tempId })), onOk: () => {}, ...options });

// The first shows a wallet limited to one currency and the checkbox, the second a warning icon and
// a button that waits 5 seconds, and the third a lone confirm button.
samples.add(DialogName.CommonPopDlg, () => [
  { msg: 'Summon a rune for 100 diamonds?', params: { currency: 1, purse: 'gold', check: 'FUWEN_GOLD' } },
  { msg: 'Transfer the position to this member?', params: { title: 'New leader: Corin', delayTime: 5 } },
  { msg: 'The Silent Barrow is closed. It opens at 20:00.', params: { buttonNum: 1 } },
]);
samples.add(DialogName.CommonPopDlg2, () => [
  { msg: 'Reset all talents?', params: { cost: { tempId: `${COST_MONEY_TYPE.GOLD_B}`, count: 100 } } },
]);
// Without a cost, this one shows the price of a teleport, or none if the player travels free.
samples.add(DialogName.OtherPopDlg, () => [{ msg: 'Go to Moonwatch?' }]);
samples.add(DialogName.XiYouFuHuoPopDlg, () => [
  { msg: StringUtils.formatStr(LanguageConst.xiyouBossNotice, 'Marshbrook', 'The Toll Keeper') },
]);
/** Help texts of the game, a short one and one that scrolls. */
samples.add(DialogName.RuleDlg, () =>
  ['jicheng', 'guize_long'].map((key) => {
    // A key without a record gives undefined for both values, and the dialog then uses its own
    // defaults.
    const { name: title, value: msg } = ConfigManager.getData(DataFileName.RuleData, key) ?? {};
    return { title, msg };
  }),
);
samples.add(DialogName.SelectionDlg, () => [sampleChoice()]);
samples.add(DialogName.SelectionHuanDlg, () => [sampleChoice({ most: 1 })]);
