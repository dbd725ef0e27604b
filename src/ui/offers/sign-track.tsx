import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { ProgressBar } from '../kit/bar';
import { Box, Column, Row, whole } from '../kit/box';
import { Icon } from '../kit/icon';
import { Label } from '../kit/label';
import { Panel } from '../kit/panel';
import { textColor } from '../kit/theme';
import type { GiftState } from '../rewards/gift-state';
import { Prize } from '../rewards/prize';
import type { RewardEntry } from '../rewards/reward-entry';

/** What so many of them bring together. */
export interface SignSum {
  id: string;
  count: number;
  item: RewardEntry;
  state: GiftState;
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
const { muted, link } = textColor.vellum;

/** How many days were signed, or how often something was done, and what that brings on top. */
export const SignTrack = ({ text = 'Cumulative Rewards', unit = 'Day', count, sums, onClaim }: TrackProps) => {
  const most = sums.at(-1)?.count ?? 1;
  const counted = (all: number) => `${all} ${unit}${all === 1 ? '' : 's'}`;
  return (
    <Panel style={{ gap: 10, paddingBottom: 12 }}>
      <Row gap={8}>
        <Icon icon="calendar" size={34} />
        <Label look="heading" text={text} />
        <Row grow={1} justify="flex-end">
          <Label name="signed" look="heading" color={link} text={counted(count)} />
        </Row>
      </Row>
      <Box style={{ height: 126, marginRight: CELL / 2 }}>
        {make(ProgressBar, {
          kind: 'progress',
          part: Math.min(1, count / most),
          style: { position: 'absolute', left: 0, right: 0, top: CELL + 2 },
        })}
        {sums.map((sum) => (
          <Column
            name={`sum${sum.id}`}
            align="center"
            gap={26}
            style={{ position: 'absolute', top: 0, left: `${(sum.count / most) * 100}%`, width: 92, marginLeft: -46 }}
          >
            <Box style={{ width: CELL, height: CELL }}>
              <Prize size={CELL} item={sum.item} state={sum.state} />
              {sum.state === 'claimable' && <Box name="claim" style={whole} onTap={(box) => onClaim(sum, box)} />}
            </Box>
            <Label look="chip" color={muted} text={most < 100 ? counted(sum.count) : `${sum.count}`} />
          </Column>
        ))}
      </Box>
    </Panel>
  );
};
