/*
 * Registers two world commands for dungeons: one builds a party from its arguments and starts a
 * run, the other kills monsters in the caller's current run. Raids branch off early, because their
 * party comes from fillRaidParty, while a smaller party is put together here.
 */
import { allDungeons } from '../../../tables/dungeons/all-dungeons.ts';
import { characterEvents } from '../../characters/events.ts';
import { killOf } from '../../combat/kills.ts';
import { fillRaidParty } from '../../team/runs/fill-raid-party.ts';
import { addWorldCommand } from '../../world/gm-commands.ts';
import { choosePartners } from '../companions/partners.ts';
import { SOLO } from '../party.ts';
import { runOf, soloParty, startFreeRun } from './runs.ts';

/** Most companions in a dungeon, and in a raid. */
const MAX_COMPANIONS = 4;
const MAX_RAID_COMPANIONS = 29;

const desc =
  'A map such as f1001 or f4101, how many come along, up to 4, or 29 in a raid; in the realm the floor, and "challenge"';
addWorldCommand('run', 'Dungeon', desc, (self, args) => {
  const [mapId = 'f1001', number, height, mode] = args;
  const count = Number(number) || 0;
  const place = allDungeons.get(mapId);
  if (place?.raid) startFreeRun(fillRaidParty(self.role, mapId, Math.min(count, MAX_RAID_COMPANIONS)));
  if (!place || place.raid) return;
  const fellows = choosePartners(self.role, Math.min(count, MAX_COMPANIONS));
  const allocationType = fellows.length ? SOLO : 0;
  const party = soloParty(self.role, mapId);
  // A party without a floor makes this falsy, and spreading it below then adds nothing.
  const climb = party.floor && { floor: Number(height) || 1, isChallenge: mode === 'challenge' };
  startFreeRun({ ...party, fellows, allocationType, ...climb });
});

addWorldCommand('clear', 'Clear', 'The bosses of your dungeon fall, or only those up to that one', (self, [count]) => {
  const { halls = [], bosses = [] } = runOf(self.role) ?? {};
  // Without a number the index is NaN, so the lookup falls back to the last boss; 2 picks
  // bosses[1]. Outside a run halls is empty, last is -1 and the slice below is empty.
  const last = halls.findIndex(({ boss }) => boss && boss === (bosses[Number(count) - 1] ?? bosses.at(-1)));
  for (const monster of halls.slice(0, last + 1).flatMap(({ living }) => living)) {
    monster.setDead(true);
    characterEvents.killsMonster.tell(killOf(monster));
  }
});
