import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { Box, Column, Row, whole } from '../kit/box';
import { Button } from '../kit/button';
import { Icon, SkinPicture } from '../kit/icon';
import type { IconName } from '../kit/icon-names';
import { Label } from '../kit/label';
import { Seal } from '../kit/seal';
import { color, textColor } from '../kit/theme';
import { GiftCells } from '../rewards/gift-cells';
import type { GiftState } from '../rewards/gift-state';
import { MoreCell } from '../rewards/more-cell';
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
  5: 'claimed',
  6: 'missed',
};
export const dayStateOf = (state: number): DayState => states[state] ?? 'open';

const SHARED = 'All roles in same server share Sign-in reward.';
export const LATE_NOTE = 'Late sign to get the missed reward';
/** Below the days. */
export const signNote = (days: readonly SignDay[]): string =>
  days.some(({ state }) => state === 'missed') ? `${SHARED}\n${LATE_NOTE}` : SHARED;

const { text, muted, good } = textColor.vellum;

// As a calendar

/**
 * A week has room for small leaves. Two of them leave some for the words below the prize. Where there are only a few days,
 * they say what a touch does.
 */
// biome-ignore format: a table, one row to a line
const leaves = {
  week: { width: 87, height: 124, band: 30, cell: 70, tick: 54, look: 'chip', gap: 8, rowGap: 16, words: false, offer: -11, lift: 0 },
  twoWeeks: { width: 87, height: 172, band: 30, cell: 70, tick: 54, look: 'chip', gap: 8, rowGap: 14, words: false, offer: 7, lift: 22 },
  /** The same where days bring several things: those stand below each other. */
  fullWeeks: { width: 87, height: 200, band: 30, cell: 70, tick: 54, look: 'chip', gap: 8, rowGap: 22, words: false, offer: -14, lift: 0 },
  feast: { width: 157, height: 188, band: 42, cell: 88, tick: 72, look: 'heading', gap: 10, rowGap: 18, words: true, offer: 10, lift: 16 },
} as const;
type LeafSize = (typeof leaves)[keyof typeof leaves];
/** Of several things on a leaf, and from one to the next. */
const [SMALL, NEXT] = [58, 8];
const FILM = { icon: 'film' } as const;
const GREY = '#A79B8C';
const PALE = 0.42;

/** What a missed day costs. */
interface Late {
  icon: IconName;
  text?: string;
}

interface OfferProps {
  state: DayState;
  size: LeafSize;
  late: Late;
}

/** Without a price there are two short lines, on the smallest leaves one. */
const isNarrowOn = ({ words }: LeafSize, { text: cost }: Late): boolean => !words && !cost;
const linesOf = (size: LeafSize): string[] => (size === leaves.week ? ['Late'] : ['Late', 'Sign']);
const [ONE_WORD, ONE_LINE, TWO_LINES] = [30, 34, 52];
const heightOf = (size: LeafSize, late: Late): number =>
  isNarrowOn(size, late) ? (linesOf(size).length > 1 ? TWO_LINES : ONE_WORD) : ONE_LINE;

/** What a touch does. */
const Offer = ({ state, size, late }: OfferProps) => {
  const { words, offer } = size;
  const { icon, text: cost } = late;
  const isMissed = state === 'missed';
  const isNarrow = isNarrowOn(size, late);
  return (
    <Row
      skin="price"
      justify="center"
      gap={isNarrow ? 2 : 4}
      style={{
        position: 'absolute',
        bottom: offer,
        height: heightOf(size, late),
        paddingHorizontal: isNarrow ? 5 : isMissed ? 8 : 18,
      }}
    >
      {isMissed && <Icon icon={icon} size={words || isNarrow ? 26 : 28} />}
      {isMissed && cost && <Label look="chip" color={text} text={cost} />}
      {words && <Label look="chip" color={good} text={isMissed ? 'Late Sign' : 'Claim'} />}
      {isNarrow && (
        <Column gap={-3}>
          {linesOf(size).map((word) => (
            <Label look="chip" color={good} text={word} />
          ))}
        </Column>
      )}
    </Row>
  );
};

interface LeafProps extends Pick<DaysProps, 'onSign'> {
  day: SignDay;
  colour: string;
  size: LeafSize;
  late: Late;
}

/** One thing, two, or one and how many there are besides. */
const Gifts = ({ items, cell: size }: { items: SignDay['items']; cell: number }) => {
  const [first, ...others] = items;
  if (!others.length) return make(GiftCells, { size, items: first ? [first] : [] });
  const more = make(MoreCell, { name: 'more', size: SMALL });
  more.show(others.length, items);
  return (
    <Column gap={NEXT}>
      {make(GiftCells, { size: SMALL, items: [first!] })}
      {others.length > 1 ? more : make(GiftCells, { size: SMALL, items: others })}
    </Column>
  );
};

const Leaf = ({ day, colour, size, late, onSign }: LeafProps) => {
  const { id, state, items } = day;
  const { width, height, band: top, cell: single, tick: tickSize, look, words, lift, offer } = size;
  const isClaimed = state === 'claimed';
  const canSign = state === 'claimable' || state === 'missed';
  const hasOffer = state === 'missed' || (words && canSign);
  const shown = size === leaves.fullWeeks ? items : items.slice(0, 1);
  const isFull = shown.length > 1;
  const side = isFull ? 2 * SMALL + NEXT : single;
  const cell = <Gifts items={shown} cell={single} />;
  if (isClaimed) cell.node.alpha = PALE;
  const band = <Box skin="leafBand" style={{ position: 'absolute', left: 0, right: 0, top: 0, height: top }} />;
  band.node.tint = isClaimed ? GREY : colour;
  const offerTop = height - offer - heightOf(size, late);
  const free = (hasOffer ? offerTop : height) - top - side;
  const above = size === leaves.fullWeeks ? free / 2 : (words ? 8 : 11) + (hasOffer ? 0 : lift);
  // What a missed day would bring can be looked at: only the words below it cost something.
  // One short line alone would be hard to hit.
  const reach = isNarrowOn(size, late) ? height - offer - TWO_LINES : offerTop;
  const place = state === 'missed' && { top: Math.min(reach, top + above + side), bottom: Math.min(0, offer) };
  const tick = make(Icon, {
    icon: 'done',
    size: tickSize,
    visible: isClaimed,
    style: { position: 'absolute', left: (width - tickSize) / 2, top: top + above + (side - tickSize) / 2 },
  });
  tick.node.ignoresTouch = true;
  return (
    <Column
      name={`day${id}`}
      skin={state === 'claimable' ? 'leafDue' : 'leaf'}
      align="center"
      style={{ width, height, paddingTop: top + above }}
    >
      {band}
      {words && <SkinPicture skin="leafRings" style={{ position: 'absolute', left: -2, top: -10 }} />}
      <Row justify="center" style={{ position: 'absolute', left: 0, right: 0, top: 1, height: top }}>
        <Label look={look} color={textColor.ink.text} text={`${day.day}`} />
      </Row>
      {cell}
      {tick}
      {hasOffer && <Offer state={state} size={size} late={late} />}
      {state === 'claimable' && <Seal count={0} />}
      {canSign && <Box name="sign" style={{ ...whole, ...place }} onTap={(leaf) => onSign(day, leaf)} />}
    </Column>
  );
};

interface CalendarProps extends DaysProps {
  colour: string;
  size?: Exclude<keyof typeof leaves, 'fullWeeks'>;
  /** Without it that is a film. */
  late?: Late;
}

/** Days beside and below each other, seven in a row or four: the whole leaf is their button. */
export const SignCalendar = ({ days, colour, size: name = 'week', late = FILM, onSign }: CalendarProps) => {
  const size = leaves[name === 'twoWeeks' && days.some(({ items }) => items.length > 1) ? 'fullWeeks' : name];
  // What hangs out of the last leaves keeps off the words below them.
  const marginBottom = size === leaves.fullWeeks ? -size.offer : 0;
  return (
    <Box style={{ flexWrap: 'wrap', gap: size.gap, rowGap: size.rowGap, marginBottom }}>
      {days.map((day) => (
        <Leaf day={day} colour={colour} size={size} late={late} onSign={onSign} />
      ))}
    </Box>
  );
};

// As rows

const WIDTH = 168;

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
  // A day can pass without anything to do.
  const due = wait < 1 ? '' : wait === 1 ? 'Tomorrow' : `In ${wait} days`;
  return (
    <Row justify="center" gap={4} style={{ width: WIDTH }}>
      {isClaimed && <Icon icon="done" size={34} />}
      <Label look="heavy" color={isClaimed ? good : muted} text={isClaimed ? 'Claimed' : due} />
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
            style={{ minHeight: 80, paddingVertical: 8, paddingLeft: 18, paddingRight: 10 }}
          >
            <Column style={{ width: 92 }}>
              <Label look="heading" color={state === 'claimed' ? muted : text} text={`Day ${day.day}`} />
            </Column>
            {make(GiftCells, { size: 64, items, wraps: true, grow: 1 })}
            <Action state={state} wait={i - today} onTap={(button) => onSign(day, button)} />
          </Row>
        );
        if (state === 'claimed') row.node.alpha = 0.62;
        return row;
      })}
    </Column>
  );
};
