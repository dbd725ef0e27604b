import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { ProgressBar } from '../kit/bar';
import { Box, Column, Row, whole } from '../kit/box';
import { Icon } from '../kit/icon';
import { Label } from '../kit/label';
import { Panel } from '../kit/panel';
import { Strip } from '../kit/strip';
import { textColor } from '../kit/theme';
import type { GiftState } from '../rewards/gift-state';
import { Prize } from '../rewards/prize';
import type { RewardEntry } from '../rewards/reward-entry';
import { placesOn, wayTo } from './track-places';

/** What so many of them bring together. */
export interface SignSum {
  id: string;
  count: number;
  item: RewardEntry;
  /** Without it nobody knows. */
  state?: GiftState;
}

interface TrackProps {
  text?: string;
  /** What is counted: one of them. */
  unit?: string;
  count: number;
  sums: readonly SignSum[];
  onClaim: (sum: SignSum, prize: Component) => void;
}

const CELL = 72;
const HEIGHT = 126;
/** From the beginning of the bar to its last thing, and from one thing to the next at least. */
const WAY = 590;
const APART = 84;
const { muted, link } = textColor.vellum;

/** More than fits: the next one that he will have is in the middle. */
const LongTrack = ({ track, way, next }: { track: Component; way: number; next: number }) => {
  const strip = make(Strip, {
    ground: 'sunk',
    children: <Box style={{ width: way + CELL / 2, flexDirection: 'column', flexShrink: 0 }}>{track}</Box>,
  });
  strip.scrollTo(Math.max(0, next * way - WAY / 2));
  return strip;
};

/** How many days were signed, or how often something was done, and what that brings on top. */
export const SignTrack = ({ text = 'Cumulative Rewards', unit = 'Day', count, sums, onClaim }: TrackProps) => {
  const needs = sums.map((sum) => sum.count);
  const most = needs.at(-1) ?? 1;
  const way = Math.max(WAY, sums.length * APART);
  const places = placesOn(needs, APART / way);
  const counted = (all: number) => `${all} ${unit}${all === 1 ? '' : 's'}`;
  const next = sums.findIndex(({ state }) => state !== 'claimed');
  const track = (
    <Box style={{ height: HEIGHT, marginRight: CELL / 2 }}>
      {make(ProgressBar, {
        kind: 'progress',
        part: wayTo(count, needs, places),
        style: { position: 'absolute', left: 0, right: 0, top: CELL + 2 },
      })}
      {sums.map((sum, i) => (
        <Column
          name={`sum${sum.id}`}
          align="center"
          gap={26}
          style={{ position: 'absolute', top: 0, left: `${places[i]! * 100}%`, width: 92, marginLeft: -46 }}
        >
          <Box style={{ width: CELL, height: CELL }}>
            <Prize size={CELL} item={sum.item} state={sum.state} hasLock />
            {sum.state === 'claimable' && <Box name="claim" style={whole} onTap={(box) => onClaim(sum, box)} />}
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
      {way > WAY ? <LongTrack track={track} way={way} next={places[next] ?? 1} /> : track}
    </Panel>
  );
};
