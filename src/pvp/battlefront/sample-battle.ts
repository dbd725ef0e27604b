/*
 * Builds a made-up battle that has already ended. `sampleSides` puts the player into the first
 * team, `sampleArmies` adds twelve named fighters to each side, and `sampleBattle` cuts both
 * armies into teams of three and gives the fighters statistics by formula.
 */
import { create } from '@bufbuild/protobuf';
import { BattlefieldSASchema } from '../../../proto/generated/index';
import { GlobalData } from '../../core/record/global-data';
import { HOUR } from '../../core/time/time-display';
import { sampleLook } from '../../ui/model/sample-look';
import { sampleTeams } from '../fights/sample-fighters';
import type { Battle } from './records/battles';

/** Two sample teams; the player's own character leads the first. */
export const sampleSides = () => {
  const people = sampleTeams().map((team) => team.map(({ playerInfo }) => playerInfo!));
  const [[leader, ...partners] = [], others = []] = people;
  // The player's id lets `ownTeam` find this team. Copies are changed, so the fighter from
  // `sampleTeams` keeps its own id.
  const own = { ...leader!, playerMsg: { ...leader!.playerMsg!, id: GlobalData.selfId } };
  return [[own, ...partners], others] as const;
};

type Player = ReturnType<typeof sampleSides>[number][number];

const TEAM_SIZE = 3;
const fighterNames = [
  ['Perrin', 'Aldith', 'Isolde', 'Corin', 'Ines', 'Otter', 'Linnet', 'Odis', 'Penna', 'Hale', 'Bracken', 'Fenn'],
  ['Merrow', 'Sorrel', 'Vesper', 'Brannoc', 'Juniper', 'Rook', 'Tansy', 'Gorse', 'Heron', 'Sedge', 'Moss', 'Thorne'],
];

/** All fighters of both sides, in teams of three. */
export const sampleArmies = (): readonly (readonly Player[])[] =>
  sampleSides().map((squad, side) => [
    ...squad,
    ...fighterNames[side]!.map((name, i) => {
      // Both values stay within 1 to 6. On side 0, `i` = 2 gives race 3 and vocation 1 + 10 % 6 =
      // 5.
      const [race, vocation] = [1 + ((i + side) % 6), 1 + ((i * 5 + side) % 6)];
      const { touxiangId, equipList } = sampleLook(race, vocation);
      const known = { id: `sample ${name}`, name: `s1.${name}`, race, vocation, touxiangId, zhanli: 17_000 - 300 * i };
      // The squad's first fighter is the template, and `known` overrides its id, so none of these
      // copies counts as the player.
      return { ...squad[0]!, playerMsg: { ...squad[0]!.playerMsg!, ...known }, equipList } as Player;
    }),
  ]);

/** Sample battle that red has won. */
export function sampleBattle(change: Partial<Battle> = {}): Battle {
  // The formulas lower the kills with each place: red's first team has 14, 11 and 8. Only the
  // third member of a team heals.
  const battlefieldInfoList = sampleArmies().flatMap((army, side) =>
    Array.from({ length: army.length / TEAM_SIZE }, (_, squad) => ({
      type: side + 1,
      teamData: army.slice(squad * TEAM_SIZE, (squad + 1) * TEAM_SIZE).map((playerInfo, i) => ({
        playerInfo,
        killCount: 14 - 3 * i - 2 * squad - side,
        deathCount: 2 + i + squad + side,
        cureCount: i === 2 ? 84_200 - 9100 * squad : 0,
        hurtCount: 96_400 - 21_000 * i - 7300 * squad - 2600 * side,
      })),
    })),
  );
  // `change` comes last and replaces whole fields, so a given `score` takes the place of both
  // sides' values.
  const battle = {
    pvpStartTime: Date.now() - HOUR,
    type: 1,
    honor: 60,
    points: 30,
    score: { it1: 1600, it2: 1184 },
    battlefieldData: { battlefieldInfoList },
    ...change,
  };
  return create(BattlefieldSASchema, battle as object) as unknown as Battle;
}
