import { GlobalData } from '../../core/record/global-data';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import '../../ui/rewards/icons';
import '../loot/icons';
import '../room-dialogs/icons';
import { PrivilegeDlg } from './privilege-dlg';

const PRICE = '4.99';

/** Lets somebody go alone into heroic dungeons. */
dialogs.add(
  DialogName.FubenHeroTQDlg,
  () =>
    new PrivilegeDlg({
      pack: 4002,
      price: PRICE,
      isActive: () => GlobalData.playerData.isDuLangTeQuan,
      perks: [
        ['alone', 'Dungeons', 'Go alone, with four partners'],
        ['diamonds', 'Diamonds', '500 at once'],
        ['gifts', 'Daily reward', '30 bound diamonds, among the rewards'],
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
        ['originCrystal', 'Dungeons', 'One more attempt a week at each raid but the abyss'],
        ['diamonds', 'Diamonds', '500 at once'],
        ['gate', 'Secret realm', 'Twice as many coins can be kept'],
        ['greed', 'Loot', 'Free to choose the third piece, there and in raids'],
      ],
    }),
);
