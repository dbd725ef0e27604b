/*
 * Supplies sample parameters for the dialogs of the collections, with one set of parameters for
 * each variant to show. They are functions, so tables and records are read only when a sample is
 * requested.
 */
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { cardTable, GEAR_CARD_TYPE, MONSTER_CARD_TYPE } from './card-tables';
import { cardRecordOf } from './cards';

/**
 * Undefined if the table has no card of the type.
 */
const firstCardOfType = (type: number) => cardTable.all().filter((card) => card.type === type)[0];
const sampleRecords = () =>
  [MONSTER_CARD_TYPE, GEAR_CARD_TYPE].flatMap((type) => cardRecordOf(firstCardOfType(type)?.id ?? ''));

samples.add(DialogName.CangPinJIHuoDlg, sampleRecords);
// The position in the list doubles as the dialog's type: the monster card is shown with 0, for
// levels, and the gear card with 1, for stars.
samples.add(DialogName.CangPinShengJiDlg, () => sampleRecords().map((cardData, type) => ({ type, cardData })));
samples.add(DialogName.CangPinPreviewDlg, () => [firstCardOfType(MONSTER_CARD_TYPE), firstCardOfType(GEAR_CARD_TYPE)]);
samples.add(DialogName.CangPinListView, () => [0, 1, 2].map((index) => ({ index })));
samples.add(DialogName.CangPinUpLvView, () => [{ type: MONSTER_CARD_TYPE }, { type: GEAR_CARD_TYPE }]);
samples.add(DialogName.CangPinSuitView, () => [{ type: MONSTER_CARD_TYPE }, { type: GEAR_CARD_TYPE }]);
samples.add(DialogName.CangPingShouJiView, () => [0, 1, 2].map((type) => ({ type })));
