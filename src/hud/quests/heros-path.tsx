import { TASK_TYPE, type TaskRow } from '../../core/record/quests';
import { MyComponent } from '../../core/start/my-component';
import { make } from '../../engine/make';
import { Column } from '../../ui/kit/box';
import { SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { QuestMark } from '../../ui/kit/quest-mark';
import { textColor } from '../../ui/kit/theme';
import { List } from '../../ui/widgets/list';
import { TaskManager } from '../tasks/task-manager';
import { talkerTable } from '../tasks/task-tables';
import { headOf, personPortrait } from './person';
import { markOf, type Quest, questOf } from './quest';
import { mainEntry } from './tracker-rules';

const STEP = 128;
const FACE = 76;
/** The path winds: every other stop lies lower. */
const LOW = 28;
/** Footprints on the way to a stop, counted from the middle between it and the one before. */
const FOOTPRINTS = [-16, 0, 16];

/** A quest that is behind the player, or the one at which he is now. */
type Place = TaskRow | Quest;

/** The story so far: each main quest with the face of whoever gave it. */
export class HerosPath extends MyComponent {
  private readonly stops = new List<Column, Place>({
    name: 'herosPath',
    horizontal: true,
    gap: 0,
    makeRow: () => make(Column, { align: 'center', gap: 4, style: { width: STEP } }),
    renderCallback: (stop, i, place) => place && stop.refill([footprints(i), content(place, i)]),
    style: { height: 204, marginHorizontal: 0, marginVertical: 0 },
  });

  override view = () => {
    this.style = { flexDirection: 'column' };
    return <Column skin="sunk">{this.stops}</Column>;
  };

  /** The path opens where the player is now. */
  refresh(): void {
    const finished = TaskManager.getAllFinishTaskByType(TASK_TYPE.TASK_MAINLINE).sort((a, b) => a.order - b.order);
    const { task } = mainEntry() ?? {};
    const now = task && questOf(task);
    const places = now ? [...finished, now] : finished;
    this.stops.setData(places);
    this.stops.scrollTo(places.length - 1);
  }
}

const lowOf = (index: number): number => (index % 2 ? LOW : 0);

function footprints(index: number) {
  if (!index) return undefined;
  const [from, to] = [lowOf(index - 1), lowOf(index)];
  return FOOTPRINTS.map((x) => (
    <SkinPicture
      skin="footprint"
      style={{ position: 'absolute', left: x - 5, top: 8 + FACE / 2 + (from + to) / 2 + ((to - from) * x) / 64 }}
    />
  ));
}

function content(place: Place, index: number) {
  const isNow = 'row' in place;
  const { name, acceptNpcId } = isNow ? place.row : place;
  return [
    <Column justify="center" align="center" style={{ height: FACE, marginTop: 8 + lowOf(index) }}>
      {isNow ? make(QuestMark, { mark: markOf(place) }) : faceOf(acceptNpcId)}
    </Column>,
    <Label
      look="small"
      color={textColor.vellum.muted}
      text={name}
      wrap
      align="center"
      style={{ width: STEP - 4, height: 48 }}
    />,
  ];
}

function faceOf(npcId: string) {
  const head = personPortrait(FACE - 4);
  const person = talkerTable.get(npcId);
  if (person) head.src = headOf(person);
  return head;
}
