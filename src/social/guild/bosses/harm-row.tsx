/*
 * Adds an info button to the end of an inherited ranking row and marks the row of the player
 * himself. A tap passes on the id from the row's current data.
 */
import { make } from '../../../engine/make';
import { Row } from '../../../ui/kit/box';
import { IconButton } from '../../../ui/kit/icon-button';
import { type Ranked, RankRow } from '../../../ui/kit/rank-row';

export interface HarmPlace extends Ranked {
  id: string;
  isOwn: boolean;
}

/** Somebody who has struck a boss. The button tells of all his characters. */
export class HarmRow extends RankRow<HarmPlace> {
  onAsk?: (id: string, button: IconButton) => void;
  private readonly btnInfo = make(IconButton, {
    name: 'btnInfo',
    icon: 'info',
    // Read at the time of the tap, so a row with new data reports the new id.
    onTap: (button) => this.dataSource && this.onAsk?.(this.dataSource.id, button),
  });

  protected override makeEnd() {
    return (
      <Row gap={14}>
        {super.makeEnd()}
        {this.btnInfo}
      </Row>
    );
  }

  protected override updateByDataSource(): void {
    super.updateByDataSource();
    this.own = this.dataSource?.isOwn ?? false;
  }
}
