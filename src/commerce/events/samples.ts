import { table } from '../../core/tables/table';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { type Feast, tabOf } from './feast';
import { allFeasts, feasts } from './feasts';
import type { OfferRow } from './tables';

/** Each of its tabs. When it is over there is only its stall: `feast,spring,middle` begins one. */
for (const feast of feasts) samples.add(feast.hub, () => [...feast.tabs.keys()]);

/** Its stall, and something that is sold there. */
function soldAt(feast: Feast) {
  const stall = tabOf(feast, 'stall');
  const row = stall && table<OfferRow>(stall.table).all()[4];
  return row ? { stall, row } : undefined;
}

for (const feast of allFeasts) {
  const stall = tabOf(feast, 'stall');
  if (stall && !stall.counter)
    samples.add(stall.buy, () => {
      const { row } = soldAt(feast) ?? {};
      return [row && { row, bought: 1, status: 1 }];
    });
}

/** The first feast that has a pass. */
samples.add(DialogName.SpringBuyVitDlg, () => feasts.filter((feast) => tabOf(feast, 'pass')).slice(0, 1));

/** Something from each stall that it serves. */
samples.add(DialogName.NewYearBuyCount, () =>
  feasts.flatMap((feast) => {
    const { stall, row } = soldAt(feast) ?? {};
    if (!stall?.counter || !row) return [];
    return [{ type: stall.counter, cfg: row, limit: { strValue: row.id, intValue: 0 }, ydAllcount: 100 }];
  }),
);
