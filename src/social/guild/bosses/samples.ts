/*
 * Supplies parameters for the damage dialog with four invented members, whose values fall with
 * their rank. No tab is given, so the ranking opens.
 */
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { samples } from '../../../ui/dialogs/samples';
import { sampleLook } from '../../../ui/model/sample-look';

const sampleHunterNames = ['Perrin', 'Aldith', 'Isolde', 'Merrow'];

// The third member, with i = 2, gets level 50, score 123,300 and rank 3.
samples.add(DialogName.GuildBossHarmDlgUI, () => [
  {
    mapId: 'fgh1001',
    msg: {
      arenaRankPlayer: sampleHunterNames.map((name, i) => ({
        id: name,
        name,
        lv: 58 - 4 * i,
        vocation: 1 + i,
        fight: 23_100 - 900 * i,
        curTouxinag: sampleLook(1 + i, 1 + i).touxiangId,
        score: 165_300 - 21_000 * i,
        rank: i + 1,
      })),
    },
  },
]);
