import { DialogName } from '../../../ui/dialogs/dialog-name';
import { samples } from '../../../ui/dialogs/samples';

samples.add(DialogName.GuildZhaoJi, () => [{ caller: 's1.Aldith', mapId: 'm1003', x: 20, y: 20, time: 0 }]);
