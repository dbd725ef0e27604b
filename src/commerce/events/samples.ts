import { samples } from '../../ui/dialogs/samples';
import { feasts } from './feasts';

/** Each of its tabs. */
for (const { hub, tabs } of feasts) samples.add(hub, () => [...tabs.keys()]);
