import { MyUtils } from '../../../core/my-utils';
import { make } from '../../../engine/make';
import { ProgressBar } from '../../../ui/kit/bar';
import { Row } from '../../../ui/kit/box';
import { Head, type Person } from '../../../ui/kit/head';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { VocationSign } from '../../../ui/kit/vocation-sign';
import { showLater } from '../../../ui/rewards/won-popup';

/** Player in the statistics of a run. */
export interface RankedPlayer extends Person {
  damage: number;
  healing: number;
  isSelf: boolean;
}
export type StatisticKind = 'damage' | 'healing';

const MAX_ROWS = 5;
/** Seconds between the appearance of two rows. */
const ROW_DELAY_SECONDS = 0.04;

/**
 * Makes the rows of a statistic, the best players first. A bar is relative to the best player, and a percentage to all
 * players together. If the player isn't among the best, an additional row shows the player's own rank.
 */
export function makeStatisticRows(doers: readonly RankedPlayer[], deed: StatisticKind) {
  const ranked = [...doers].sort((one, other) => other[deed] - one[deed]);
  const all = ranked.reduce((sum, doer) => sum + doer[deed], 0) || 1;
  const most = ranked[0]?.[deed] || 1;
  const own = ranked.findIndex(({ isSelf }) => isSelf);
  const shown = ranked.filter((_, place) => place < MAX_ROWS || place === own);
  return shown.map((doer, i) => {
    const done = doer[deed];
    const head = make(Head, { size: 46 });
    const bar = make(ProgressBar, {
      kind: deed === 'damage' ? 'rage' : 'progress',
      text: MyUtils.formatNum2(done),
      grow: 1,
    });
    head.show(doer);
    bar.part = 0;
    const row = (
      <Row gap={10} style={{ height: 50 }}>
        {head}
        <VocationSign vocation={doer.vocation} />
        <Row style={{ width: 130 }}>
          <Label
            look="heavy"
            color={doer.isSelf ? textColor.vellum.link : textColor.vellum.text}
            text={i < MAX_ROWS ? doer.name : `${own + 1}. ${doer.name}`}
            fit
          />
        </Row>
        {bar}
        <Row justify="flex-end" style={{ width: 58 }}>
          <Label look="caption" color={textColor.vellum.muted} text={`${Math.round((done / all) * 100)}%`} />
        </Row>
      </Row>
    );
    showLater(row, i * ROW_DELAY_SECONDS, () => bar.runTo(done / most));
    return row;
  });
}
