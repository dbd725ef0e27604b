import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { Box, Column, fillParent, Row } from '../kit/box';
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

/** State of a sign-in day. `missed`: the day can still be signed by watching a video ad. */
export type DayState = GiftState | 'missed';

export interface SignDay {
  id: string;
  day: number;
  items: readonly RewardEntry[];
  state: DayState;
}

interface DaysProps {
  days: readonly SignDay[];
  /** Called for a day that can be claimed or was missed. */
  onSign: (day: SignDay, button: Component) => void;
}

/** States by their numbers in server messages. */
const dayStates: Readonly<Record<number, DayState>> = {
  2: 'claimable',
  3: 'claimed',
  5: 'claimed',
  6: 'missed',
};
export const dayStateOf = (state: number): DayState => dayStates[state] ?? 'open';

const SHARED_NOTE = 'All roles in same server share Sign-in reward.';
export const LATE_NOTE = 'Late sign to get the missed reward';
/** Text of the note below the sign-in days. */
export const signNote = (days: readonly SignDay[]): string =>
  days.some(({ state }) => state === 'missed') ? `${SHARED_NOTE}\n${LATE_NOTE}` : SHARED_NOTE;

const { text, muted, good } = textColor.vellum;

// Calendar

/**
 * Sizes of the leaves of a calendar. A week has small ones; two weeks leave more space for the text below the reward.
 * Where there are only a few days, the leaves say what a tap does.
 */
// biome-ignore format: a table, one row to a line
const calendarLeafSizes = {
  week: { width: 87, height: 124, band: 30, cell: 70, tick: 54, look: 'chip', gap: 8, rowGap: 16, words: false, offer: -11, lift: 0 },
  twoWeeks: { width: 87, height: 172, band: 30, cell: 70, tick: 54, look: 'chip', gap: 8, rowGap: 14, words: false, offer: 7, lift: 22 },
  /** Size for two weeks with several items a day, which stand below each other. */
  fullWeeks: { width: 87, height: 200, band: 30, cell: 70, tick: 54, look: 'chip', gap: 8, rowGap: 22, words: false, offer: -14, lift: 0 },
  feast: { width: 157, height: 188, band: 42, cell: 88, tick: 72, look: 'heading', gap: 10, rowGap: 18, words: true, offer: 10, lift: 16 },
} as const;
type CalendarLeafSize = (typeof calendarLeafSizes)[keyof typeof calendarLeafSizes];
/** Size of an item if a leaf shows several, and pixels between two of them. */
const [SMALL_CELL_SIZE, SMALL_CELL_GAP] = [58, 8];
const VIDEO_AD = { icon: 'film' } as const;
const CLAIMED_COLOUR = '#A79B8C';
const CLAIMED_ALPHA = 0.42;

/** Price for signing a missed day. */
interface LatePrice {
  icon: IconName;
  text?: string;
}

interface LeafLabelProps {
  state: DayState;
  size: CalendarLeafSize;
  late: LatePrice;
}

/** Whether the label only has short lines: without a price there are two of them, on the smallest leaves one. */
const hasShortLines = ({ words }: CalendarLeafSize, { text: cost }: LatePrice): boolean => !words && !cost;
const shortLinesOf = (size: CalendarLeafSize): string[] =>
  size === calendarLeafSizes.week ? ['Late'] : ['Late', 'Sign'];
const [ONE_WORD_HEIGHT, ONE_LINE_HEIGHT, TWO_LINES_HEIGHT] = [30, 34, 52];
const labelHeight = (size: CalendarLeafSize, late: LatePrice): number =>
  hasShortLines(size, late) ? (shortLinesOf(size).length > 1 ? TWO_LINES_HEIGHT : ONE_WORD_HEIGHT) : ONE_LINE_HEIGHT;

/** Label on a leaf that says what a tap does. */
const DayStateLabel = ({ state, size, late }: LeafLabelProps) => {
  const { words, offer } = size;
  const { icon, text: cost } = late;
  const isMissed = state === 'missed';
  const isNarrow = hasShortLines(size, late);
  return (
    <Row
      skin="price"
      justify="center"
      gap={isNarrow ? 2 : 4}
      style={{
        position: 'absolute',
        bottom: offer,
        height: labelHeight(size, late),
        paddingHorizontal: isNarrow ? 5 : isMissed ? 8 : 18,
      }}
    >
      {isMissed && <Icon icon={icon} size={words || isNarrow ? 26 : 28} />}
      {isMissed && cost && <Label look="chip" color={text} text={cost} />}
      {words && <Label look="chip" color={good} text={isMissed ? 'Late Sign' : 'Claim'} />}
      {isNarrow && (
        <Column gap={-3}>
          {shortLinesOf(size).map((word) => (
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
  size: CalendarLeafSize;
  late: LatePrice;
}

/** Shows one item, two items, or one item and how many others there are. */
const DayRewards = ({ items, cell: size }: { items: SignDay['items']; cell: number }) => {
  const [first, ...others] = items;
  if (!others.length) return make(GiftCells, { size, items: first ? [first] : [] });
  const more = make(MoreCell, { name: 'more', size: SMALL_CELL_SIZE });
  more.show(others.length, items);
  return (
    <Column gap={SMALL_CELL_GAP}>
      {make(GiftCells, { size: SMALL_CELL_SIZE, items: [first!] })}
      {others.length > 1 ? more : make(GiftCells, { size: SMALL_CELL_SIZE, items: others })}
    </Column>
  );
};

const CalendarLeaf = ({ day, colour, size, late, onSign }: LeafProps) => {
  const { id, state, items } = day;
  const { width, height, band: top, cell: single, tick: tickSize, look, words, lift, offer } = size;
  const isClaimed = state === 'claimed';
  const canSign = state === 'claimable' || state === 'missed';
  const hasOffer = state === 'missed' || (words && canSign);
  const shown = size === calendarLeafSizes.fullWeeks ? items : items.slice(0, 1);
  const isFull = shown.length > 1;
  const side = isFull ? 2 * SMALL_CELL_SIZE + SMALL_CELL_GAP : single;
  const cell = <DayRewards items={shown} cell={single} />;
  if (isClaimed) cell.node.alpha = CLAIMED_ALPHA;
  const band = <Box skin="leafBand" style={{ position: 'absolute', left: 0, right: 0, top: 0, height: top }} />;
  band.node.tint = isClaimed ? CLAIMED_COLOUR : colour;
  const offerTop = height - offer - labelHeight(size, late);
  const free = (hasOffer ? offerTop : height) - top - side;
  const above = size === calendarLeafSizes.fullWeeks ? free / 2 : (words ? 8 : 11) + (hasOffer ? 0 : lift);
  // A tap on the reward of a missed day only shows its details: the label below signs the day. Its area is enlarged if
  // it only has one short line, which would be hard to hit.
  const reach = hasShortLines(size, late) ? height - offer - TWO_LINES_HEIGHT : offerTop;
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
      {hasOffer && <DayStateLabel state={state} size={size} late={late} />}
      {state === 'claimable' && <Seal count={0} />}
      {canSign && <Box name="sign" style={{ ...fillParent, ...place }} onTap={(leaf) => onSign(day, leaf)} />}
    </Column>
  );
};

interface CalendarProps extends DaysProps {
  colour: string;
  size?: Exclude<keyof typeof calendarLeafSizes, 'fullWeeks'>;
  /** Price for signing a missed day. Default: a video ad. */
  late?: LatePrice;
}

/** Sign-in days as a calendar, with seven or four days in a row. A whole leaf is a button. */
export const SignCalendar = ({ days, colour, size: name = 'week', late = VIDEO_AD, onSign }: CalendarProps) => {
  const size =
    calendarLeafSizes[name === 'twoWeeks' && days.some(({ items }) => items.length > 1) ? 'fullWeeks' : name];
  // Keeps the labels that hang out of the last leaves away from the text below.
  const marginBottom = size === calendarLeafSizes.fullWeeks ? -size.offer : 0;
  return (
    <Box style={{ flexWrap: 'wrap', gap: size.gap, rowGap: size.rowGap, marginBottom }}>
      {days.map((day) => (
        <CalendarLeaf day={day} colour={colour} size={size} late={late} onSign={onSign} />
      ))}
    </Box>
  );
};

// Rows

const DAY_ACTION_WIDTH = 168;

const DayAction = ({ state, wait, onTap }: { state: DayState; wait: number; onTap: (button: Component) => void }) => {
  if (state === 'claimable')
    return (
      <Button
        name="getGiftBtn"
        size="small"
        look="primary"
        text="Claim"
        style={{ width: DAY_ACTION_WIDTH }}
        onTap={onTap}
      >
        <Seal count={0} />
      </Button>
    );
  if (state === 'missed')
    return (
      <Button name="button_buqian" size="small" style={{ width: DAY_ACTION_WIDTH, paddingHorizontal: 8 }} onTap={onTap}>
        <Icon icon="film" size={32} style={{ marginRight: 4 }} />
        <Label look="buttonSmall" color={color.ink7} text="Late Sign" />
      </Button>
    );
  const isClaimed = state === 'claimed';
  // A day that has come may still have nothing to claim.
  const due = wait < 1 ? '' : wait === 1 ? 'Tomorrow' : `In ${wait} days`;
  return (
    <Row justify="center" gap={4} style={{ width: DAY_ACTION_WIDTH }}>
      {isClaimed && <Icon icon="done" size={34} />}
      <Label look="heavy" color={isClaimed ? good : muted} text={isClaimed ? 'Claimed' : due} />
    </Row>
  );
};

/** Sign-in days of an event below each other, each with all its items. The last day is highlighted. */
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
            <DayAction state={state} wait={i - today} onTap={(button) => onSign(day, button)} />
          </Row>
        );
        if (state === 'claimed') row.node.alpha = 0.62;
        return row;
      })}
    </Column>
  );
};
