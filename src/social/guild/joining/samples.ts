import { DialogName } from '../../../ui/dialogs/dialog-name';
import { samples } from '../../../ui/dialogs/samples';
import type { GuildEntry } from './guild-entry';

const chairs: Partial<GuildEntry> = { id: 'g3', name: 'The Good Chairs', lv: 4, count: 20, maxCount: 56, limitLv: 1 };

samples.add(DialogName.GuildOtherInfoDlg, () => [chairs]);
