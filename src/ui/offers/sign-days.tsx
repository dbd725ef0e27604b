import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { Box, Column, Row, whole } from '../kit/box';
import { Button } from '../kit/button';
import { Icon } from '../kit/icon';
import { Label } from '../kit/label';
import { Seal } from '../kit/seal';
import { color, textColor } from '../kit/theme';
import type { GiftState } from '../rewards/claim-button';
import { GiftCells } from '../rewards/gift-cells';
import type { RewardEntry } from '../rewards/reward-entry';
import '../rewards/skins';
import './skins';

/** A day that was missed can be made up for with a film. */
export type DayState = GiftState | 'missed';

export interface SignDay {
  id: string;
  day: number;
  items: readonly RewardEntry[];
  state: DayState;
}

interface DaysProps {
  days: readonly SignDay[];
  /** A day that waits or was missed. */
  onSign: (day: SignDay, button: Component) => void;
}

/** How messages call it. */
const states: Readonly<Record<number, DayState>> = {
  2: 'claimable',
  3: 'claimed',
  4: 'claimable',
  5: 'claimed',
  6: 'missed',
};
export const dayStateOf = (state: number): DayState => states[state] ?? 'open';

const { text, muted, good } = textColor.vellum;

// As a calendar

/** Seven of them are a week. */
const LEAF = { width: 87, height: 124 } as const;
const BAND = 30;
const LEAF_CELL = 70;
const TICK = 54;
const GREY = '#A79B8C';
const PALE = 0.42;

const Leaf = ({ day, colour, onSign }: { day: SignDay; colour: string; onSign: DaysProps['onSign'] }) => {
  const { id, state, items } = day;
  const isClaimed = state === 'claimed';
  const cell = make(GiftCells, { size: LEAF_CELL, items: items.slice(0, 1) });
  if (isClaimed) cell.node.alpha = PALE;
  const band = <Box skin="leafBand" style={{ position: 'absolute', left: 0, right: 0, top: 0, height: BAND }} />;
  band.node.tint = isClaimed ? GREY : colour;
  const tick = make(Icon, {
    ...{ icon: 'done', size: TICK, visible: isClaimed },
    style: { position: 'absolute', left: (LEAF.width - TICK) / 2, top: BAND + 20 },
  });
  tick.node.ignoresTouch = true;
  const canSign = state === 'claimable' || state === 'missed';
  return (
    <Column
      name={`day${id}`}
      skin={state === 'claimable' ? 'leafDue' : 'leaf'}
      align="center"
      style={{ ...LEAF, paddingTop: BAND + 11 }}
    >
      {band}
      <Row justify="center" style={{ position: 'absolute', left: 0, right: 0, top: 1, height: BAND }}>
        <Label look="chip" color={textColor.ink.text} text={`${day.day}`} />
      </Row>
      {cell}
      {tick}
      {state === 'missed' && (
        <Row skin="price" justify="center" style={{ position: 'absolute', bottom: -13, width: 56, height: 34 }}>
          <Icon icon="film" size={28} />
        </Row>
      )}
      {state === 'claimable' && <Seal count={0} />}
      {canSign && <Box name="sign" style={whole} onTap={(leaf) => onSign(day, leaf)} />}
    </Column>
  );
};

/** Weeks below each other: the whole leaf of a day is its button. */
export const SignCalendar = ({ days, colour, onSign }: DaysProps & { colour: string }) => (
  <Box style={{ flexWrap: 'wrap', gap: 8, rowGap: 14 }}>
    {days.map((day) => (
      <Leaf day={day} colour={colour} onSign={onSign} />
    ))}
  </Box>
);

// As rows

const WIDTH = 150;

const Action = ({ state, wait, onTap }: { state: DayState; wait: number; onTap: (button: Component) => void }) => {
  if (state === 'claimable')
    return (
      <Button name="getGiftBtn" size="small" look="primary" text="Claim" style={{ width: WIDTH }} onTap={onTap}>
        <Seal count={0} />
      </Button>
    );
  if (state === 'missed')
    return (
      <Button name="button_buqian" size="small" style={{ width: WIDTH, paddingHorizontal: 8 }} onTap={onTap}>
        <Icon icon="film" size={32} style={{ marginRight: 4 }} />
        <Label look="buttonSmall" color={color.ink7} text="Late Sign" />
      </Button>
    );
  const isClaimed = state === 'claimed';
  return (
    <Row justify="center" gap={4} style={{ width: WIDTH }}>
      {isClaimed && <Icon icon="done" size={34} />}
      <Label
        look="heavy"
        color={isClaimed ? good : muted}
        text={isClaimed ? 'Claimed' : wait === 1 ? 'Tomorrow' : `In ${wait} days`}
      />
    </Row>
  );
};

/** The days of a feast below each other, each with all that it brings; the last one is the best. */
export const SignRows = ({ days, onSign }: DaysProps) => {
  const today = days.findLastIndex(({ state }) => state !== 'open');
  return (
    <Column gap={7}>
      {days.map((day, i) => {
        const { id, state, items } = day;
        const row = (
          <Row
            name={`day${id}`}
            skin={state === 'claimable' ? 'rowOwn' : i === days.length - 1 ? 'cardBest' : 'row'}
            gap={10}
            style={{ height: 80, paddingLeft: 18, paddingRight: 10 }}
          >
            <Column style={{ width: 92 }}>
              <Label look="heading" color={state === 'claimed' ? muted : text} text={`Day ${day.day}`} />
            </Column>
            <Row grow={1}>{make(GiftCells, { size: 64, items })}</Row>
            <Action state={state} wait={i - today} onTap={(button) => onSign(day, button)} />
          </Row>
        );
        if (state === 'claimed') row.node.alpha = 0.62;
        return row;
      })}
    </Column>
  );
};
