import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { cardTable, GEAR_CARDS, MONSTER_CARDS } from './card-tables';
import { recordOf } from './cards';

const first = (type: number) => cardTable.all().filter((card) => card.type === type)[0];
const records = () => [MONSTER_CARDS, GEAR_CARDS].flatMap((type) => recordOf(first(type)?.id ?? ''));

samples.add(DialogName.CangPinJIHuoDlg, records);
samples.add(DialogName.CangPinShengJiDlg, () => records().map((cardData, type) => ({ type, cardData })));
samples.add(DialogName.CangPinPreviewDlg, () => [first(MONSTER_CARDS), first(GEAR_CARDS)]);
samples.add(DialogName.CangPinListView, () => [0, 1, 2].map((index) => ({ index })));
samples.add(DialogName.CangPinUpLvView, () => [{ type: MONSTER_CARDS }, { type: GEAR_CARDS }]);
samples.add(DialogName.CangPinSuitView, () => [{ type: MONSTER_CARDS }, { type: GEAR_CARDS }]);
samples.add(DialogName.CangPingShouJiView, () => [0, 1, 2].map((type) => ({ type })));
