import { make } from '../../engine/make';
import { look } from '../../net/look';
import { MsgId } from '../../net/message-proto';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column, Row } from '../../ui/kit/box';
import { Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { LongList } from '../../ui/kit/long-list';
import { textColor } from '../../ui/kit/theme';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { CHALLENGE } from '../realm/floors';
import { FubenManager } from '../rooms/fuben-manager';
import type { Affix } from './affix-map';
import { AffixSign } from './affix-sign';
import { affixesOf, affixesOfSeason } from './affixes';

const { muted } = textColor.vellum;
const WIDTH = 690;
/** Beside the sign. */
const TEXT = 474;
/** Seven rules, and a part of the next one: it scrolls. */
const LONGEST = 1000;

const makeRow = (affix: Affix) => (
  <Row skin="row" gap={20} style={{ minHeight: 124, paddingHorizontal: 20, paddingTop: 12, paddingBottom: 18 }}>
    <AffixSign affix={affix} size={84} />
    <Column gap={6}>
      <Label look="heading" text={affix.title} />
      <Label look="caption" color={muted} text={affix.desc} wrap style={{ width: TEXT }} />
    </Column>
  </Row>
);

/** Opened with it, the dialog explains the whole season, else the floor that was last chosen, if rules can hold there. */
export const ALL_SEASON = 2;

/** What the season's rules do. */
export class FubenEntryDlg extends BaseDialog<number> {
  override kind = 'popup' as const;
  override closesOutside = true;
  private isWhole = false;
  private readonly rows = make(Column, { gap: 12 });
  private readonly list = make(LongList, { longest: LONGEST, children: this.rows });

  view = () => (
    <Popup
      title="Seasonal affix"
      onClose={this.onClickCloseBtn}
      style={{ width: WIDTH }}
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
    this.isWhole = scope === ALL_SEASON;
    if (!FubenManager.curSeason) look(this, MsgId.C2S_803);
    this.draw();
  }

  private draw(): void {
    const { cengVal, curSeason } = FubenManager;
    const isWhole = this.isWhole || cengVal < CHALLENGE;
    const affixes = isWhole ? affixesOfSeason() : affixesOf(cengVal);
    const about = isWhole
      ? `These affixes are active in challenges from floor ${CHALLENGE}`
      : !affixes.length && 'No affix';
    this.rows.refill([
      affixes.map(makeRow),
      curSeason > 0 && about && <Label look="caption" color={muted} text={about} align="center" />,
    ]);
  }
}
