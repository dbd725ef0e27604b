import { ItemType } from '../../../core/constants/codes';
import { provideServices } from '../../../core/questions';
import { hudServices } from '../../../hud/services';
import { getItemsByItemType } from '../../../items/model/holdings';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { GuildCangKuView } from './guild-cang-ku-view';

dialogs.add(DialogName.GuildCangKu, () => new GuildCangKuView());
provideServices(hudServices, { gearInBag: () => getItemsByItemType(ItemType.Equip).length });
