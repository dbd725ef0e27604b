/*
 * Plays one hero of each faction through the seven goals of the first zone, then logs in again to
 * see that the claims were kept. Both runs share one world but use separate accounts. The order of
 * the claims matters: the sixth and seventh goals become claimable only through the claims of the
 * others, and the next zone opens with the last of the seven.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { rewardGroup } from '../../../src/hud/adventure/goal-table.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { goals } from '../../tables/adventure.ts';
import { characterEvents } from '../characters/events.ts';
import { bagsOf } from '../items/bags.ts';
import { bagFor } from '../items/item.ts';
import { Hero } from '../quests/testing/hero.ts';
import { openWorld, pass } from '../world/testing/guest.ts';

let close: () => Promise<void>;
beforeAll(async () => {
  close = await openWorld();
});
afterAll(() => close());

const { C2S_7, C2S_611, S2C_612 } = MsgId;
const [DONE, CLAIMED] = [2, 3];
const NOT_EARNED = 10160;

test.each([
  ['the Accord', 'gmguide', 1],
  ['the Clans', 'gmclan', 5],
])(
  'a hero of %s is paid once for what he does, and the next zone opens with his last reward',
  async (_, account, race) => {
    let hero = await Hero.create(account, race);
    const { guest, role } = hero;
    const rows = goals[race === 1 ? 0 : 1]!;
    const [first, second] = [rows.slice(0, 7), rows.slice(7, 14)];
    // The first goal counts kills; the sixth and seventh are those that the zone command leaves
    // undone.
    const [hunt, , , , , own, whole] = first.map(({ id }) => id) as [
      string,
      string,
      string,
      string,
      string,
      string,
      string,
    ];
    const claim = async (str: string) => (await guest.ask(C2S_611, { str })).code;
    // A goal is sent again whenever it changes, so only the latest message tells its present
    // state.
    const newsOf = (id: string) => guest.all(S2C_612).findLast((one) => one.id === id);
    await guest.ask(C2S_7);
    await pass(0.2, guest);
    expect(new Set(guest.all(S2C_612).map(({ id }) => id))).toEqual(new Set(first.map(({ id }) => id)));

    const [prey, count] = first[0]!.finishConditionPars;
    // Starting at 1 leaves the goal one kill short: a count of 10 gives nine kills here, and the
    // tenth follows after the refused claim.
    for (let i = 1; i < Number(count); i++) characterEvents.performsAction.tell(role, `killed ${prey}`);
    expect(await claim(hunt)).toBe(NOT_EARNED);
    characterEvents.performsAction.tell(role, `killed ${prey}`);
    await pass(0.2, guest);
    expect(newsOf(hunt)).toMatchObject({ status: DONE, list: [{ it2: Number(count) }] });
    expect([await claim(hunt), await claim(hunt), await claim(own)]).toEqual([0, NOT_EARNED, NOT_EARNED]);

    await guest.order('goal,zone');
    const [gear] = first[5]!.specialAward[0]!;
    // The hunt is left out because it has been claimed already and a second claim would be
    // refused.
    const others = first.filter(({ id, group }) => group === rewardGroup.listAward && id !== hunt);
    for (const { id } of others) expect(await claim(id)).toBe(0);
    expect([await claim(whole), bagsOf(role).count(gear)]).toEqual([0, 0]);
    // Six of the seven goals are claimed at this point, so the second zone must still be unknown
    // to the client.
    expect(newsOf(second[0]!.id)).toBeUndefined();
    expect(await claim(own)).toBe(0);
    // The item is bound to the character.
    expect(
      bagsOf(role)
        .slotsOf(bagFor(gear))
        .filter((item) => item?.tempId === gear),
    ).toMatchObject([{ isBind: 1 }]);
    expect(newsOf(second[0]!.id)).toMatchObject({ status: 1 });
    guest.leave();

    hero = await Hero.logIn(account);
    await pass(0.2, hero.guest);
    const known = new Map(hero.guest.all(S2C_612).map(({ id, status }) => [id, status]));
    // A new login gets all open goals again, claimed ones included, which is why both zones are
    // expected.
    expect(first.map(({ id }) => known.get(id))).toEqual(Array(7).fill(CLAIMED));
    expect(second.every(({ id }) => known.has(id))).toBe(true);
    hero.guest.leave();
  },
);
