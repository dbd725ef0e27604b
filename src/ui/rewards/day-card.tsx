import { Column } from '../kit/box';
import { Label } from '../kit/label';
import { textColor } from '../kit/theme';
import type { GiftState } from './gift-state';
import { Prize } from './prize';
import type { RewardEntry } from './reward-entry';
import './skins';

export interface Day {
  id: string;
  text: string;
  item: RewardEntry;
  /** A day that has passed without him can perhaps be made up for. */
  state: GiftState | 'missed';
}

/** Seven stand in a row. */
const WIDTH = '13.4%';
const CELL = 72;
const { muted, good, bad } = textColor.vellum;
const colors = { open: muted, claimable: good, claimed: muted, missed: bad } as const;

/** What there is for being there on one day of an event. */
export const DayCard = ({ day: { id, text, item, state }, onTap }: { day: Day; onTap?: () => void }) => (
  <Column
    name={`day${id}`}
    skin={state === 'claimable' ? 'cardReady' : 'card'}
    align="center"
    gap={8}
    style={{ width: WIDTH, paddingTop: 12, paddingBottom: 16 }}
    onTap={onTap}
  >
    <Label look="small" color={colors[state]} text={text} />
    <Prize size={CELL} item={item} state={state} />
  </Column>
);

export const ordinal = (day: number): string => {
  const isTeen = Math.floor(day / 10) % 10 === 1;
  return `${day}${(!isTeen && ['', 'st', 'nd', 'rd'][day % 10]) || 'th'}`;
};
