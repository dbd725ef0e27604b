/*
 * Shows one sample week in three day layouts, with a track of rewards for sums of days below them.
 * The list of states drives the week: makeDays turns each entry into a day, and signing or
 * claiming ends in the same message.
 */
import { Column } from '../../src/ui/kit/box';
import { Heading } from '../../src/ui/kit/panel';
import { MsgManager } from '../../src/ui/messages/msg-manager';
import { type DayState, SignCalendar, type SignDay, SignRows } from '../../src/ui/offers/sign-days';
import { SignTrack } from '../../src/ui/offers/sign-track';
import '../bag';
import type { Page } from '../page';
import { sampleItems } from '../sample-items';

const states: readonly DayState[] = ['claimed', 'missed', 'claimed', 'claimable', 'open', 'open', 'open'];
/**
 * Ids and days count from 1 while i counts from 0, so the 'claimable' entry at index 3 becomes day
 * 4.
 */
const makeDays = (count: number): SignDay[] =>
  states.map((state, i) => ({ id: `${i + 1}`, day: i + 1, state, items: sampleItems(count, i) }));

const tell = () => MsgManager.showText('Yours!');

/**
 * The states given to the track cover its first two sums, 3 and 7. The lookup yields undefined for
 * 14 and 28, which fall back to 'open'.
 */
const SignIn = () => (
  <Column gap={20}>
    <Heading text="A week" />
    <SignCalendar days={makeDays(1)} colour="#3F77BD" onSign={tell} />
    <SignCalendar size="feast" days={makeDays(1)} colour="#B5323C" onSign={tell} />
    <SignRows days={makeDays(2)} onSign={tell} />
    <SignTrack
      count={9}
      sums={[3, 7, 14, 28].map((days, i) => ({
        id: `${days}`,
        count: days,
        item: sampleItems(1, i)[0]!,
        state: (['claimed', 'claimable'] as const)[i] ?? 'open',
      }))}
      onClaim={tell}
    />
  </Column>
);

export const page: Page = { title: 'Sign-in', place: 23.6, make: SignIn };
