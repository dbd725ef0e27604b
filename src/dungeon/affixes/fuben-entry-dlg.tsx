import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column, Row } from '../../ui/kit/box';
import { Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { LongList } from '../../ui/kit/long-list';
import { textColor } from '../../ui/kit/theme';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { FIRST_CHALLENGE_FLOOR } from '../realm/floors';
import { FubenManager } from '../rooms/fuben-manager';
import type { Affix } from './affix-map';
import { AffixSign } from './affix-sign';
import { affixesOf, affixesOfSeason } from './affixes';

const { muted } = textColor.vellum;
const DIALOG_WIDTH = 690;
const TEXT_WIDTH = 474;
/** Height from which the list scrolls: seven affixes and a part of the eighth. */
const MAX_LIST_HEIGHT = 1000;

const makeAffixRow = (affix: Affix) => (
  <Row skin="row" gap={20} style={{ minHeight: 124, paddingHorizontal: 20, paddingTop: 12, paddingBottom: 18 }}>
    <AffixSign affix={affix} size={84} />
    <Column gap={6}>
      <Label look="heading" text={affix.title} />
      <Label look="caption" color={muted} text={affix.desc} wrap style={{ width: TEXT_WIDTH }} />
    </Column>
  </Row>
);

/**
 * Parameter with which the dialog shows the affixes of the whole season. Without it, the dialog shows those of the
 * floor that was chosen last, if that floor can be a challenge.
 */
export const ALL_SEASON_AFFIXES = 2;

/** Dialog that explains the affixes of the season in the great realm. */
export class FubenEntryDlg extends BaseDialog<number> {
  override kind = 'popup' as const;
  override closesOutside = true;
  private isWhole = false;
  private readonly rows = make(Column, { gap: 12 });
  private readonly list = make(LongList, { longest: MAX_LIST_HEIGHT, children: this.rows });

  view = () => (
    <Popup
      title="Seasonal affix"
      onClose={this.onClickCloseBtn}
      style={{ width: DIALOG_WIDTH }}
      pageStyle={{ alignItems: 'stretch', padding: 26 }}
    >
      {this.list}
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    drawnBy(this, () => this.draw(), { on: [MsgId.S2C_803] });
  }

  override refresh(scope?: number): void {
    this.isWhole = scope === ALL_SEASON_AFFIXES;
    if (!FubenManager.curSeason) queryServer(this, MsgId.C2S_803);
    this.draw();
  }

  private draw(): void {
    const { cengVal, curSeason } = FubenManager;
    const isWhole = this.isWhole || cengVal < FIRST_CHALLENGE_FLOOR;
    const affixes = isWhole ? affixesOfSeason() : affixesOf(cengVal);
    const about = isWhole
      ? `These affixes are active in challenges from floor ${FIRST_CHALLENGE_FLOOR}`
      : !affixes.length && 'No affix';
    this.rows.replaceChildren([
      affixes.map(makeAffixRow),
      curSeason > 0 && about && <Label look="caption" color={muted} text={about} align="center" />,
    ]);
  }
}
