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
import { type Quest, questMarkOf, remainingText, rewardsOf, timeLeft } from './quest';

/** Number of rewards from which on they scroll. */
const MIN_SCROLLING_REWARDS = 5;

/** Remaining time of a quest with a time limit. */
export function QuestTimeLimit({ quest }: { quest: Quest }) {
  const left = timeLeft(quest, SvrTimeUtils.clientTime);
  if (left === undefined) return <Row />;
  const timer = make(TimerComp, { color: textColor.vellum.bad });
  timer.startTimer(left);
  return timer;
}

/** Objective of a quest, and the progress. */
export const QuestObjective = ({ quest }: { quest: Quest }) => (
  <Panel style={{ flexDirection: 'row', alignItems: 'center', alignSelf: 'stretch', gap: 14, padding: 12 }}>
    {make(QuestMark, { mark: questMarkOf(quest) })}
    <Column grow={1} gap={8}>
      <Row gap={10}>
        {make(RichText, { name: 'txt_taskinfo', look: 'heavy', text: objectiveOf(quest) })}
        <QuestTimeLimit quest={quest} />
      </Row>
      {quest.need > 0 && make(SlimBar, { kind: 'progress', part: quest.done / quest.need, style: { height: 16 } })}
    </Column>
  </Panel>
);

/** Text of the objective. Says in words what the colour of the quest tells, too. */
function objectiveOf(quest: Quest): string {
  const ends = ['', '', ' <color=#00ff00>(\u200b\u200bSubmitable\u200b)</color>', ' <color=#00ff00>(Complete)</color>'];
  return remainingText(quest) + (ends[quest.status] ?? '');
}

/** Rewards of a quest. Many of them scroll sideways. */
export function QuestRewards({ quest, size }: { quest: Quest; size: number }) {
  const items = rewardsOf(quest.row);
  const cells = make(GiftCells, { size, items, justify: 'center' });
  if (items.length < MIN_SCROLLING_REWARDS) return cells;
  cells.scrolls = true;
  return make(Strip, {
    name: 'list',
    ground: 'page',
    style: { alignSelf: 'stretch', flexShrink: 1 },
    children: cells,
  });
}

/** Portrait with a text beside it. */
export const QuestStory = ({ head, text }: { head?: Child; text: string }) => (
  <Row gap={18} align="flex-start" style={{ alignSelf: 'stretch' }}>
    {head}
    <Column grow={1}>{make(RichText, { name: 'txt_miaoshu', text })}</Column>
  </Row>
);
