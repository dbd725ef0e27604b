/*
 * Registers a command that replaces the rules of the dungeon the caller is in; unknown names are
 * dropped, and without a valid name no rule is left.
 */
import { type Affix, affixes } from '../../../tables/dungeons/seasons.ts';
import { addWorldCommand } from '../../world/gm-commands.ts';
import { runOf } from '../runs/runs.ts';

const names = Object.keys(affixes);
const isAffix = (name: string): name is Affix => names.includes(name);

const desc = `Rules for your dungeon: ${names.join(', ')}. Several are joined by commas; without any it has none`;
addWorldCommand('affix', 'Affixes', desc, (self, args) => {
  const run = runOf(self.role);
  if (run) run.region.affixes = new Set(args.filter(isAffix));
});
