/*
 * Registers two dialogs that share `PrivilegeDlg` and differ in their pack, their perks and the
 * flag that marks them as active. Each is added with a factory, so the table values in the perks
 * are read when a dialog is made, not when this module loads.
 */
import { GlobalData } from '../../core/record/global-data';
import { premiumTable } from '../../core/tables/packs';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import '../../ui/rewards/icons';
import '../loot/icons';
import '../room-dialogs/icons';
import { PrivilegeDlg } from './privilege-dlg';

const PRIVILEGE_PRICE = '4.99';
/**
 * Key of a row in `premiumTable`. It isn't the pack id, which the dialog compares with
 * `rechargeId`.
 */
const SOLO_PRIVILEGE_ID = 2;
const RAID_PRIVILEGE_ID = 4;

/**
 * A missing row gives "0 at once".
 */
const diamondText = (id: number): string => `${premiumTable.get(id)?.gold ?? 0} at once`;

/** Privilege to enter heroic dungeons alone with partners. */
dialogs.add(
  DialogName.FubenHeroTQDlg,
  () =>
    new PrivilegeDlg({
      pack: 4002,
      price: PRIVILEGE_PRICE,
      // A function, so that each refresh of the dialog reads the current flag. A plain value would
      // stay as it was when the dialog was made.
      isActive: () => GlobalData.playerData.isDuLangTeQuan,
      perks: [
        ['alone', 'Dungeons', 'Enter with only your partners: two tickets a run'],
        ['diamonds', 'Diamonds', diamondText(SOLO_PRIVILEGE_ID)],
        [
          'gifts',
          'Daily reward',
          `${premiumTable.get(SOLO_PRIVILEGE_ID)?.daily ?? 0} Bound Diamonds and other rewards`,
        ],
      ],
    }),
);

/** Privilege with more rewards in raids and the great realm. */
dialogs.add(
  DialogName.TeamFuBenTeQuanDlg,
  () =>
    new PrivilegeDlg({
      pack: 4115,
      price: PRIVILEGE_PRICE,
      isActive: () => GlobalData.playerData.isMysteryDiantang,
      perks: [
        ['originCrystal', 'Dungeons', '+1 weekly attempt at each raid, except the Abyss'],
        ['diamonds', 'Diamonds', diamondText(RAID_PRIVILEGE_ID)],
        ['gate', 'Secret realm', 'Double weekly coin limit'],
        ['greed', 'Loot', 'Pick a third piece of loot for free, in the realm and raids'],
      ],
    }),
);
