import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { cardTable, GEAR, MONSTERS } from './card-tables';
import { recordOf } from './cards';

const first = (type: number) => cardTable.all().filter((card) => card.type === type)[0];
const records = () => [MONSTERS, GEAR].flatMap((type) => recordOf(first(type)?.id ?? ''));

samples.add(DialogName.CangPinJIHuoDlg, records);
samples.add(DialogName.CangPinShengJiDlg, () => records().map((cardData, type) => ({ type, cardData })));
samples.add(DialogName.CangPinPreviewDlg, () => [first(MONSTERS), first(GEAR)]);
samples.add(DialogName.CangPinListView, () => [0, 1, 2].map((index) => ({ index })));
samples.add(DialogName.CangPinUpLvView, () => [{ type: MONSTERS }, { type: GEAR }]);
samples.add(DialogName.CangPinSuitView, () => [{ type: MONSTERS }, { type: GEAR }]);
samples.add(DialogName.CangPingShouJiView, () => [0, 1, 2].map((type) => ({ type })));
