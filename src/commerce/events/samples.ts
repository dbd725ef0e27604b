import { table } from '../../core/tables/table';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { type Feast, tabOf } from './feast';
import { allFeasts, feasts } from './feasts';
import type { OfferRow } from './tables';

/** Index of each tab. After an event only its stall is left. The GM command `feast,spring,middle` starts an event. */
for (const feast of feasts) samples.add(feast.hub, () => [...feast.tabs.keys()]);

/** Returns the stall of an event, and an article from it. */
function sampleArticle(feast: Feast) {
  const stall = tabOf(feast, 'stall');
  const row = stall && table<OfferRow>(stall.table).all()[4];
  return row ? { stall, row } : undefined;
}

for (const feast of allFeasts) {
  const stall = tabOf(feast, 'stall');
  if (stall && !stall.counter)
    samples.add(stall.buy, () => {
      const { row } = sampleArticle(feast) ?? {};
      return [row && { row, bought: 1, status: 1 }];
    });
}

/** First event that has a pass. */
samples.add(DialogName.SpringBuyVitDlg, () => feasts.filter((feast) => tabOf(feast, 'pass')).slice(0, 1));

/** An article from each stall that uses this dialog. */
samples.add(DialogName.NewYearBuyCount, () =>
  feasts.flatMap((feast) => {
    const { stall, row } = sampleArticle(feast) ?? {};
    if (!stall?.counter || !row) return [];
    return [{ type: stall.counter, cfg: row, limit: { strValue: row.id, intValue: 0 }, ydAllcount: 100 }];
  }),
);
