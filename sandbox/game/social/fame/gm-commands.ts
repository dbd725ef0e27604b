/*
 * Adds a command that gives a chosen character a record and announces it as if it had been won in
 * play.
 */
import { addReason, refuse } from '../../server/refusals.ts';
import { addWorldCommand } from '../../world/gm-commands.ts';
import { accountCharacters, simulatedPlayers } from '../simulated-players.ts';
import { nameOf } from '../talk/play-scene.ts';
import { recordRows, setRecord } from './hall.ts';
import { announceRecord } from './record-first.ts';

const TAKEN = addReason(11353, 'There is no such record, or somebody has it already.');
const NOBODY = addReason(11354, 'No player has that name.');

const desc = 'A record such as 1605 (kind, class, number), and "me" or a name: he was the first';
addWorldCommand('first', 'First of the server', desc, ({ role }, [id = '', who = 'me']) => {
  // A simulated player comes before an account's character of the same name.
  const hero =
    who === 'me'
      ? role
      : (simulatedPlayers().find(({ name }) => name === who)?.role ??
        accountCharacters().find((one) => nameOf(one) === who));
  if (!hero) refuse(NOBODY);
  // The record has to be set before it is announced; a failed attempt ends here without a banner.
  if (!setRecord(id, [hero], [hero])) refuse(TAKEN);
  announceRecord(hero, recordRows.get(id)!);
});
