/*
 * Checks for each vocation that AFK time calculated in one leap yields about as much as the same
 * time played out in small steps. A character hunts five monsters for half an hour with a player
 * present, then the player is removed and the clock jumps by another half hour. The journal's sums
 * after each half are compared. Clock and random numbers are replaced, so that a run can be
 * repeated exactly.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { MINUTE } from '../../../../src/core/time/time-display.ts';
import { Random } from '../../../art/draw/random.ts';
import { vocations } from '../../../tables/characters.ts';
import { GearQuality, gearLevelAt } from '../../../tables/gear.ts';
import { monsters } from '../../../tables/monsters.ts';
import { newRole } from '../../characters/new-role.ts';
import '../../combat/rewards.ts';
import { wearFullSet } from '../../items/gear-sets.ts';
import '../../items/worn.ts';
import { Player, players } from '../../server/player.ts';
import { WORLD_STEP_MS } from '../../world/beings/being.ts';
import { Monster } from '../../world/beings/monsters.ts';
import { PlayedCharacter, playedCharacters } from '../../world/played-characters.ts';
import { regionOf } from '../../world/region.ts';
import { stepWorld } from '../../world/world.ts';
import { afkSessions, startAfk } from './afk-sessions.ts';

// Players and sessions live in module-wide collections and would otherwise carry over into the
// next vocation.
afterEach(() => {
  vi.restoreAllMocks();
  players.clear();
  afkSessions.clear();
});

const LEVEL = 60;
const TIME = 30 * MINUTE;
const herd = { ...monsters.find(({ resId }) => resId.startsWith('sprout'))!, lv: LEVEL - 2 };

test.each(vocations.map((name, i) => [name, i + 1] as const))(
  'a %s fells and brings home as much when nobody sees him as when somebody does',
  (name, vocation) => {
    let now = 2e12;
    vi.spyOn(Date, 'now').mockImplementation(() => now);
    vi.spyOn(Math, 'random').mockImplementation(new Random(`host ${name}`).next);
    // Each vocation gets a map of its own, such as m1001 for the first, as the monsters added
    // below aren't removed after the test.
    const mapId = `m100${vocation}`;
    const region = regionOf(mapId);
    // The character starts at this same centre, so the herd's ground lies well within the hunting
    // radius.
    const ground = { centre: { x: 100, y: 100 }, radius: 5, rest: 6000 };
    for (let i = 0; i < 5; i++) region.add(new Monster(herd, ground, region));

    const role = newRole({ serverId: 's1', name, race: 1, vocation, lv: LEVEL });
    wearFullSet(role, gearLevelAt(LEVEL), GearQuality.UNCOMMON);
    role.place = { mapId, ...ground.centre };
    const player = new Player({ send() {}, terminate() {} });
    player.account = { id: name, roles: new Map([['s1', [role]]]), serverId: 's1' };
    player.enter(role);
    player.showsCharacter = true;
    players.add(player);
    playedCharacters.set(role, new PlayedCharacter(role));
    stepWorld(now);
    startAfk(role, now);

    const { log: journal } = afkSessions.get(role)!;
    const yieldBy = () => {
      const { exp = 0, money = 0, monsterNum = 0 } = journal.describeSums(0);
      return [exp, money, monsterNum];
    };
    for (const end = now + TIME; now < end; now += WORLD_STEP_MS) stepWorld(now);
    const seen = yieldBy();
    // Without the player nobody watches any more, and the whole second half passes in a single
    // step.
    players.delete(player);
    now += TIME;
    stepWorld(now);
    const all = yieldBy();
    // The sums run on from the start, so the first half is subtracted before dividing. With 2000
    // seen and 4100 in all, the part is 1.05 and passes; 4300 gives 1.15 and fails.
    const parts = all.map((sum, i) => (sum - seen[i]!) / seen[i]!);
    for (const part of parts) expect(Math.abs(part - 1)).toBeLessThan(0.1);
  },
);
