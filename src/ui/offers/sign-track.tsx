import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { ProgressBar } from '../kit/bar';
import { Box, Column, fillParent, Row } from '../kit/box';
import { Icon } from '../kit/icon';
import { Label } from '../kit/label';
import { Panel } from '../kit/panel';
import { Strip } from '../kit/strip';
import { textColor } from '../kit/theme';
import type { GiftState } from '../rewards/gift-state';
import { Prize } from '../rewards/prize';
import type { RewardEntry } from '../rewards/reward-entry';
import { rewardPositions, trackProgress } from './track-places';

/** Reward for a total number of signed days. */
export interface SignSum {
  id: string;
  count: number;
  item: RewardEntry;
  /** Whether the reward is open, claimable or claimed. `undefined`: not known. */
  state?: GiftState;
}

interface TrackProps {
  text?: string;
  /** Name of what is counted, in the singular. */
  unit?: string;
  count: number;
  sums: readonly SignSum[];
  onClaim: (sum: SignSum, prize: Component) => void;
}

const CELL_SIZE = 72;
const TRACK_HEIGHT = 126;
/** Pixels from the start of the bar to its last reward, and minimum distance from one reward to the next. */
const BAR_LENGTH = 590;
const MIN_REWARD_DISTANCE = 84;
const { muted, link } = textColor.vellum;

/** Track that is too long for the page. Scrolls so that the player's next reward is in the middle. */
const LongTrack = ({ track, way, next }: { track: Component; way: number; next: number }) => {
  const strip = make(Strip, {
    ground: 'sunk',
    children: <Box style={{ width: way + CELL_SIZE / 2, flexDirection: 'column', flexShrink: 0 }}>{track}</Box>,
  });
  strip.scrollTo(Math.max(0, next * way - BAR_LENGTH / 2));
  return strip;
};

/** Number of signed days, or of something else that is counted, with the rewards for it. */
export const SignTrack = ({ text = 'Cumulative Rewards', unit = 'Day', count, sums, onClaim }: TrackProps) => {
  const needs = sums.map((sum) => sum.count);
  const most = needs.at(-1) ?? 1;
  const way = Math.max(BAR_LENGTH, sums.length * MIN_REWARD_DISTANCE);
  const places = rewardPositions(needs, MIN_REWARD_DISTANCE / way);
  const counted = (all: number) => `${all} ${unit}${all === 1 ? '' : 's'}`;
  const next = sums.findIndex(({ state }) => state !== 'claimed');
  const track = (
    <Box style={{ height: TRACK_HEIGHT, marginRight: CELL_SIZE / 2 }}>
      {make(ProgressBar, {
        kind: 'progress',
        part: trackProgress(count, needs, places),
        style: { position: 'absolute', left: 0, right: 0, top: CELL_SIZE + 2 },
      })}
      {sums.map((sum, i) => (
        <Column
          name={`sum${sum.id}`}
          align="center"
          gap={26}
          style={{ position: 'absolute', top: 0, left: `${places[i]! * 100}%`, width: 92, marginLeft: -46 }}
        >
          <Box style={{ width: CELL_SIZE, height: CELL_SIZE }}>
            <Prize size={CELL_SIZE} item={sum.item} state={sum.state} hasLock />
            {sum.state === 'claimable' && <Box name="claim" style={fillParent} onTap={(box) => onClaim(sum, box)} />}
          </Box>
          <Label look="chip" color={muted} text={most < 100 ? counted(sum.count) : `${sum.count}`} />
        </Column>
      ))}
    </Box>
  );
  return (
    <Panel style={{ gap: 10, paddingBottom: 12 }}>
      <Row gap={8}>
        <Icon icon="calendar" size={34} />
        <Label look="heading" text={text} />
        <Row grow={1} justify="flex-end">
          <Label name="signed" look="heading" color={link} text={counted(count)} />
        </Row>
      </Row>
      {way > BAR_LENGTH ? <LongTrack track={track} way={way} next={places[next] ?? 1} /> : track}
    </Panel>
  );
};
