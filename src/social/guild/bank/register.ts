/*
 * Makes the guild bank available to the dialog system and provides the HUD with the number of
 * pieces of gear, so that neither has to import the page.
 */
import { ItemType } from '../../../core/constants/codes';
import { provideServices } from '../../../core/declare-services';
import { hudServices } from '../../../hud/services';
import { getItemsByItemType } from '../../../items/model/owned-items';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { GuildCangKuView } from './guild-cang-ku-view';

dialogs.add(DialogName.GuildCangKu, () => new GuildCangKuView());
// Passes a function and not a number, so the gear is counted at each call.
provideServices(hudServices, { gearInBag: () => getItemsByItemType(ItemType.Equip).length });
