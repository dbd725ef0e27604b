/*
 * Runs warned attacks of a real boss in an opened world and checks who is hit when they land. All
 * cases share that world, so each one brings in its own guest and king and takes both out again.
 * The verdict comes from the cast message the guest receives, not from lost health.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { SkillStatus } from '../../../../src/core/constants/codes.ts';
import { type Answers, MsgId } from '../../../../src/net/message-proto.ts';
import { furrow, HIT_DELAY_MS, ring, sweep } from '../../../tables/boss-skills.ts';
import { type PlayedCharacter, playedCharacters } from '../../world/played-characters.ts';
import { clock, ENTRY, Guest, inPixels, openWorld, pass } from '../../world/testing/guest.ts';
import { warnedAttack } from './spells.ts';
import { barrowKingAt } from './testing/king.ts';

let close: () => Promise<void>;
beforeAll(async () => {
  close = await openWorld();
});
afterAll(() => close());

const KING = { x: ENTRY.x - 2, y: ENTRY.y };
const START = inPixels(KING);

/**
 * Lets the king attack Ava, who starts 120 pixels to the right and does what `flee` says. Returns whether Ava was hit.
 */
async function strikeAt(row: typeof ring, flee: (ava: PlayedCharacter, guest: Guest) => unknown): Promise<boolean> {
  const guest = await Guest.enter('ava', ENTRY);
  await pass(0.4, guest);
  const ava = [...playedCharacters.values()].find(({ id }) => id === guest.id)!;
  ava.setHealth(ava.maxHp);
  const king = barrowKingAt(KING, ava.region);
  ava.region.add(king);
  await pass(0.2, guest);
  king.startCasting(warnedAttack(king, row, ava, clock.now));
  // Same moment as `due` in `warnedAttackAt`. It is taken before `flee`, which may use up part of
  // the time itself.
  const end = clock.now + row.castingTime + HIT_DELAY_MS;
  // The aim is already fixed, so moving Ava doesn't move the area.
  await flee(ava, guest);
  await pass((end - clock.now) / 1000, guest);
  ava.region.beings.delete(king);
  guest.leave();
  // The start of the cast is reported too, with no hits; only the landing tells who was struck.
  const isLanding = ({ startSing }: Answers[111]) => startSing === SkillStatus.EndSing;
  const blow = guest.all(MsgId.S2C_111).find((cast) => cast.skillId === row.realId && isLanding(cast));
  return blow!.actors.some(({ id }) => id === ava.id);
}

// Offsets count from the king. The ring lies around Ava's first spot at 120, so 269 is inside its
// radius of 150 and 271 is outside.
test.each([
  ['ring', ring, 120 + 149, 0, true],
  ['ring', ring, 120 + 151, 0, false],
  ['sweep', sweep, 299, 0, true],
  ['sweep', sweep, 301, 0, false],
  ['sweep', sweep, 100, 99, true],
  ['sweep', sweep, 100, 101, false],
  ['furrow', furrow, 399, 39, true],
  ['furrow', furrow, 401, 0, false],
  ['furrow', furrow, 200, 41, false],
  ['furrow', furrow, -1, 0, false],
])('the %s hits exactly the area that is drawn: %#', async (_, row, x, y, expected) => {
  expect(await strikeAt(row, (ava) => ava.standAt({ x: START.x + x, y: START.y + y }))).toBe(expected);
});

test.each([
  [20, false],
  [90, true],
])(
  'a player who leaves when the warning ends is hit only if she is deep inside: %i pixels',
  async (depth, expected) => {
    // With a depth of 20 she stands 130 pixels from the ring's middle and has 20 left to walk
    // before the blow lands.
    const place = { x: START.x + 120 + 150 - depth, y: START.y };
    const flee = async (ava: PlayedCharacter, guest: Guest) => {
      ava.standAt(place);
      // The warning ends 50 ms before this step of the world.
      await pass((ring.castingTime + 50) / 1000, guest);
      await guest.walk(place, { x: place.x + 120, y: place.y });
    };
    expect(await strikeAt(ring, flee)).toBe(expected);
  },
);
