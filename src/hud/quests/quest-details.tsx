import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import type { Child } from '../../engine/component';
import { make } from '../../engine/make';
import { SlimBar } from '../../ui/kit/bar';
import { Column, Row } from '../../ui/kit/box';
import { Panel } from '../../ui/kit/panel';
import { QuestMark } from '../../ui/kit/quest-mark';
import { RichText } from '../../ui/kit/rich-text';
import { Strip } from '../../ui/kit/strip';
import { textColor } from '../../ui/kit/theme';
import { GiftCells } from '../../ui/rewards/gift-cells';
import { TimerComp } from '../../ui/widgets/timer-comp';
import { markOf, type Quest, rewardsOf, textOf, timeLeft } from './quest';

/** So many rewards scroll. */
const MANY = 5;

/** What is left of a time limit. */
export function Limit({ quest }: { quest: Quest }) {
  const left = timeLeft(quest, SvrTimeUtils.clientTime);
  if (left === undefined) return <Row />;
  const timer = make(TimerComp, { color: textColor.vellum.bad });
  timer.startTimer(left);
  return timer;
}

/** What is to be done, and how far it is. */
export const Objective = ({ quest }: { quest: Quest }) => (
  <Panel style={{ flexDirection: 'row', alignItems: 'center', alignSelf: 'stretch', gap: 14, padding: 12 }}>
    {make(QuestMark, { mark: markOf(quest) })}
    <Column grow={1} gap={8}>
      <Row gap={10}>
        {make(RichText, { name: 'txt_taskinfo', look: 'heavy', text: objectiveOf(quest) })}
        <Limit quest={quest} />
      </Row>
      {quest.need > 0 && make(SlimBar, { kind: 'progress', part: quest.done / quest.need, style: { height: 16 } })}
    </Column>
  </Panel>
);

/** Tells in words what a colour tells too. */
function objectiveOf(quest: Quest): string {
  const ends = ['', '', ' <color=#00ff00>(\u200b\u200bSubmitable\u200b)</color>', ' <color=#00ff00>(Complete)</color>'];
  return textOf(quest) + (ends[quest.status] ?? '');
}

/** What there is for it: many things scroll sideways. */
export function Rewards({ quest, size }: { quest: Quest; size: number }) {
  const items = rewardsOf(quest.row);
  const cells = make(GiftCells, { size, items, justify: 'center' });
  if (items.length < MANY) return cells;
  cells.scrolls = true;
  return make(Strip, {
    name: 'list',
    ground: 'page',
    style: { alignSelf: 'stretch', flexShrink: 1 },
    children: cells,
  });
}

/** Portrait and words side by side. */
export const Story = ({ head, text }: { head?: Child; text: string }) => (
  <Row gap={18} align="flex-start" style={{ alignSelf: 'stretch' }}>
    {head}
    <Column grow={1}>{make(RichText, { name: 'txt_miaoshu', text })}</Column>
  </Row>
);
