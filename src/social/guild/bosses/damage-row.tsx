/*
 * Draws one member in a damage ranking: the inherited end of the row gets a caption before it and
 * an info button after it. The row's data source supplies both the id that a tap passes to `onAsk`
 * and the mark of the player's own row.
 */
import { make } from '../../../engine/make';
import { Row } from '../../../ui/kit/box';
import { IconButton } from '../../../ui/kit/icon-button';
import { Label } from '../../../ui/kit/label';
import { type Ranked, RankRow } from '../../../ui/kit/rank-row';
import { textColor } from '../../../ui/kit/theme';

export interface DamageRank extends Ranked {
  id: string;
  isOwn: boolean;
}

/** Row of a member with his damage to a boss, which stands in `power`. The button shows all his characters. */
export class DamageRow extends RankRow<DamageRank> {
  onAsk?: (id: string, button: IconButton) => void;
  private readonly btnInfo = make(IconButton, {
    name: 'btnInfo',
    icon: 'info',
    // A tap does nothing while the row has no data or nobody listens.
    onTap: (button) => this.dataSource && this.onAsk?.(this.dataSource.id, button),
  });

  protected override makeEnd() {
    this.unit = undefined;
    return (
      <Row gap={14}>
        <Row gap={6}>
          <Label look="caption" color={textColor.vellum.muted} text="DMG:" />
          {super.makeEnd()}
        </Row>
        {this.btnInfo}
      </Row>
    );
  }

  protected override updateByDataSource(): void {
    super.updateByDataSource();
    // Without data this falls back to false, so that a row doesn't keep the mark of an earlier
    // member.
    this.own = this.dataSource?.isOwn ?? false;
  }
}
