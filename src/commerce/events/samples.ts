import { table } from '../../core/tables/table';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { tabOf } from './feast';
import { feasts } from './feasts';
import type { OfferRow } from './tables';

/** Each of its tabs. */
for (const { hub, tabs } of feasts) samples.add(hub, () => [...tabs.keys()]);

/** Something from each stall that it serves. */
samples.add(DialogName.NewYearBuyCount, () =>
  feasts.flatMap((feast) => {
    const stall = tabOf(feast, 'stall');
    const cfg = stall?.counter && table<OfferRow>(stall.table).all()[4];
    if (!cfg) return [];
    return [{ type: stall.counter, cfg, limit: { strValue: cfg.id, intValue: 0 }, ydAllcount: 100 }];
  }),
);
