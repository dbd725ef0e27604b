import { GlobalData } from '../../core/record/global-data';
import { premiumTable } from '../../core/tables/packs';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import '../../ui/rewards/icons';
import '../loot/icons';
import '../room-dialogs/icons';
import { PrivilegeDlg } from './privilege-dlg';

const PRICE = '4.99';
/** Their rows in the table of privileges. */
const SOLO = 2;
const RAIDS = 4;

const diamondsOf = (id: number): string => `${premiumTable.get(id)?.gold ?? 0} at once`;

/** Lets somebody go alone into heroic dungeons. */
dialogs.add(
  DialogName.FubenHeroTQDlg,
  () =>
    new PrivilegeDlg({
      pack: 4002,
      price: PRICE,
      isActive: () => GlobalData.playerData.isDuLangTeQuan,
      perks: [
        ['alone', 'Dungeons', 'Enter with four AI partners for two tickets'],
        ['diamonds', 'Diamonds', diamondsOf(SOLO)],
        ['gifts', 'Daily reward', `${premiumTable.get(SOLO)?.daily ?? 0} Bound Diamonds and other rewards`],
      ],
    }),
);

/** Brings more of raids. */
dialogs.add(
  DialogName.TeamFuBenTeQuanDlg,
  () =>
    new PrivilegeDlg({
      pack: 4115,
      price: PRICE,
      isActive: () => GlobalData.playerData.isMysteryDiantang,
      perks: [
        ['originCrystal', 'Dungeons', '+1 weekly attempt at each raid, except the Abyss'],
        ['diamonds', 'Diamonds', diamondsOf(RAIDS)],
        ['gate', 'Secret realm', 'Double weekly coin limit'],
        ['greed', 'Loot', 'Pick a third piece of loot for free, in the realm and raids'],
      ],
    }),
);
