import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { cardTable, GEAR_CARDS, MONSTER_CARDS } from './card-tables';
import { cardRecordOf } from './cards';

const firstCardOfType = (type: number) => cardTable.all().filter((card) => card.type === type)[0];
const sampleRecords = () =>
  [MONSTER_CARDS, GEAR_CARDS].flatMap((type) => cardRecordOf(firstCardOfType(type)?.id ?? ''));

samples.add(DialogName.CangPinJIHuoDlg, sampleRecords);
samples.add(DialogName.CangPinShengJiDlg, () => sampleRecords().map((cardData, type) => ({ type, cardData })));
samples.add(DialogName.CangPinPreviewDlg, () => [firstCardOfType(MONSTER_CARDS), firstCardOfType(GEAR_CARDS)]);
samples.add(DialogName.CangPinListView, () => [0, 1, 2].map((index) => ({ index })));
samples.add(DialogName.CangPinUpLvView, () => [{ type: MONSTER_CARDS }, { type: GEAR_CARDS }]);
samples.add(DialogName.CangPinSuitView, () => [{ type: MONSTER_CARDS }, { type: GEAR_CARDS }]);
samples.add(DialogName.CangPingShouJiView, () => [0, 1, 2].map((type) => ({ type })));
