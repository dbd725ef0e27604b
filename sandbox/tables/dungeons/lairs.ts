import type { DecorName } from '../../art/maps/decor.ts';
import type { MoodName } from '../../art/maps/moods.ts';
import type { Dungeon, Figure, Room } from './all-dungeons.ts';

/** Room of a guild's boss. Each player is alone there with the boss. */
export interface Lair extends Dungeon {
  /** Floor of the room, and the id of the boss. */
  den: Room & { boss: string };
  /** The boss does everything twice. */
  hasEcho?: true;
}

const LEVEL = 20;
const [COLS, ROWS] = [40, 32];
const room = { x: 20, y: 15, width: 28, height: 16 };
/** Cell where players arrive. They see the boss at once. */
const entry = { x: 20, y: 21 };

function makeLair(
  id: string,
  name: string,
  mood: MoodName,
  decor: DecorName,
  figure: Figure,
  more?: Partial<Lair>,
): Lair {
  const boss = `G${id.slice(3)}`;
  return {
    id,
    name,
    resId: id,
    lv: LEVEL,
    mood,
    decor,
    cols: COLS,
    rows: ROWS,
    isHeroic: false,
    isRealm: false,
    entry,
    floors: [room],
    // There are no other monsters to clear.
    rooms: [],
    den: { ...room, boss },
    figures: new Map([[boss, figure]]),
    ...more,
  };
}

/** Rooms of the guild bosses by map id, in the order in which a guild meets them. */
export const guildLairs: ReadonlyMap<string, Lair> = new Map(
  [
    makeLair('fgh1001', 'The Toll Bridge', 'marsh', 'mill', ['The Toll Keeper', 'great_ogre_toll']),
    makeLair('fgh1002', 'The Pantry Below', 'slag', 'kitchens', ['Queen of Crumbs', 'great_crawler_crumbs', 1.3]),
    makeLair('fgh1003', 'The Hall of Echoes', 'barrow', 'barrow', ['The Third Echo', 'great_horned_echoes'], {
      hasEcho: true,
    }),
    makeLair('fgh1004', 'The Sunken Moor', 'moor', 'mill', ['Grandfather Moor', 'boss_moss']),
  ].map((lair) => [lair.id, lair]),
);
