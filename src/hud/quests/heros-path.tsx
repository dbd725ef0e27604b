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
import { makeNpcPortrait, npcPortraitUrl } from './npc-portrait';
import { type Quest, questMarkOf, questOf } from './quest';
import { mainQuestEntry } from './tracker-rules';

const PATH_STOP_WIDTH = 128;
const PORTRAIT_SIZE = 76;
/** Pixels by which every other stop lies lower, so that the path winds. */
const LOW_STOP_OFFSET = 28;
/** Positions of the footprints on the way to a stop, from the middle between this stop and the last one. */
const FOOTPRINT_POSITIONS = [-16, 0, 16];

/** Finished quest, or the current one. */
type QuestOnPath = TaskRow | Quest;

/** The story so far: each main quest with the portrait of the NPC who gave it. */
export class HerosPath extends MyComponent {
  private readonly stops = new List<Column, QuestOnPath>({
    name: 'herosPath',
    horizontal: true,
    gap: 0,
    makeRow: () => make(Column, { align: 'center', gap: 4, style: { width: PATH_STOP_WIDTH } }),
    renderCallback: (stop, i, place) => place && stop.replaceChildren([makeFootprints(i), pathStopContent(place, i)]),
    style: { height: 204, marginHorizontal: 0, marginVertical: 0 },
  });

  override view = () => {
    this.style = { flexDirection: 'column' };
    return <Column skin="sunk">{this.stops}</Column>;
  };

  /** Scrolls to the current quest. */
  refresh(): void {
    const finished = TaskManager.getAllFinishTaskByType(TASK_TYPE.TASK_MAINLINE).sort((a, b) => a.order - b.order);
    const { task } = mainQuestEntry() ?? {};
    const now = task && questOf(task);
    const places = now ? [...finished, now] : finished;
    this.stops.setData(places);
    this.stops.scrollTo(places.length - 1);
  }
}

const verticalOffsetOf = (index: number): number => (index % 2 ? LOW_STOP_OFFSET : 0);

function makeFootprints(index: number) {
  if (!index) return undefined;
  const [from, to] = [verticalOffsetOf(index - 1), verticalOffsetOf(index)];
  return FOOTPRINT_POSITIONS.map((x) => (
    <SkinPicture
      skin="footprint"
      style={{
        position: 'absolute',
        left: x - 5,
        top: 8 + PORTRAIT_SIZE / 2 + (from + to) / 2 + ((to - from) * x) / 64,
      }}
    />
  ));
}

function pathStopContent(place: QuestOnPath, index: number) {
  const isNow = 'row' in place;
  const { name, acceptNpcId } = isNow ? place.row : place;
  return [
    <Column justify="center" align="center" style={{ height: PORTRAIT_SIZE, marginTop: 8 + verticalOffsetOf(index) }}>
      {isNow ? make(QuestMark, { mark: questMarkOf(place) }) : portraitOf(acceptNpcId)}
    </Column>,
    <Label
      look="small"
      color={textColor.vellum.muted}
      text={name}
      wrap
      align="center"
      style={{ width: PATH_STOP_WIDTH - 4, height: 48 }}
    />,
  ];
}

function portraitOf(npcId: string) {
  const head = makeNpcPortrait(PORTRAIT_SIZE - 4);
  const person = talkerTable.get(npcId);
  if (person) head.src = npcPortraitUrl(person);
  return head;
}
