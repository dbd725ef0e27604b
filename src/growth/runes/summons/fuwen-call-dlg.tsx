/*
 * Runs the summoning of runes from the tap on a price to the display of what was won. `draw` reads
 * the shared state of `Summons` and passes it to the bars, the price rows, the corners and the
 * ring of runes. A tap goes through `summon`, which checks the price, asks or shows an ad where
 * needed, and then sends the request with the dialog itself as the busy target. The won runes
 * appear in a `SummonShow` on top, whose button for another round leads back to `summon`.
 */
import { EventType } from '../../../core/events/event-type';
import { GlobalData } from '../../../core/record/global-data';
import { NET_ATT } from '../../../core/record/net-att';
import { SetManager } from '../../../core/set-manager';
import { make } from '../../../engine/make';
import { itemServices } from '../../../items/services';
import { tellShort } from '../../../items/widgets/prices';
import { MsgId } from '../../../net/message-proto';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Column, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { Checkbox } from '../../../ui/kit/form';
import { DialogFrame } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { PriceTag } from '../../../ui/kit/price-tag';
import { textColor } from '../../../ui/kit/theme';
import { MsgBoard } from '../../../ui/messages/msg-board';
import { PopManager } from '../../../ui/popups/pop-manager';
import { drawnBy } from '../../../ui/widgets/drawn-by';
import { runeTable } from '../rune-table';
import { runeClassOf } from '../runes';
import { PayWay, runePoolChoiceTable } from '../summon-tables';
import { Corners } from './corners';
import { FuwenJackpotView } from './fuwen-jackpot-view';
import {
  freeSummonsOf,
  type PayOption,
  PayRow,
  PriceColumnHeads,
  payOptions,
  priceOfSummon,
  type SummonCount,
} from './pay-row';
import { PoolChoice } from './pool-choice';
import { SummonShow } from './summon-show';
import { type BusyTarget, runePoolsOfClass, type SummonedRune, Summons, summonRule } from './summons';
import { SureBar } from './sure-bar';

declare module '../../../core/user-config-const' {
  interface Settings {
    /** 1: summoned runes are shown at once, without the animation. */
    fuwenSkipAnim: number;
  }
}

/**
 * Numbers of the qualities as in the pool table. The lower one is also the limit from which
 * `bestRunes` takes runes for the ring.
 */
const [EPIC_QUALITY, LEGENDARY_QUALITY] = [3, 4];
const DIAMOND_QUESTION_OPTIONS = { check: 'FUWEN_GOLD', notSelected: true, currency: 1, purse: 'gold' } as const;

/**
 * Dialog for summoning runes: the runes of the pool, how soon an epic or legendary one is certain, and the ways to pay.
 */
export class FuwenCallDlg extends BaseDialog {
  private readonly jackpot = new FuwenJackpotView();
  private readonly corners = make(Corners, { onChoose: () => this.openChoice() });
  private readonly epic = make(SureBar, { runeQuality: EPIC_QUALITY });
  private readonly legend = make(SureBar, { runeQuality: LEGENDARY_QUALITY });
  /**
   * The rows only report taps. They hand over the tapped button, so that the dialog can show it as
   * busy during the request.
   */
  private readonly rows = payOptions.map((payOption) =>
    make(PayRow, { payOption, onPay: (button, way, count) => this.summon(button, way, count) }),
  );
  private readonly skip = make(Checkbox, {
    name: 'button_skip',
    text: 'Skip Animation',
    // Stored as 1 or 0, since `view` compares the setting with 1.
    onChange: (on) => SetManager.setConfig('fuwenSkipAnim', Number(on)),
  });
  private choice?: PoolChoice;
  private result?: SummonShow;
  /** Class of the pool that is shown. */
  private vocation = -1;
  /** Whether summoned runes are on their way. */
  private isBusy = false;
  /** Button that the player has tapped for the summon. */
  private pressed?: BusyTarget;

  view = () => {
    this.jackpot.children = this.corners;
    this.skip.on = SetManager.getConfigVal('fuwenSkipAnim', 0) === 1;
    return (
      <DialogFrame
        title="Rune Summon"
        onRules={() => this.onRuleBtnEvent('fuwen')}
        onClose={this.onClickCloseBtn}
        pageStyle={{ gap: 12, paddingTop: 16 }}
      >
        {this.jackpot}
        <Row gap={26}>{[this.epic, this.legend]}</Row>
        <Column gap={8}>
          <PriceColumnHeads most={summonRule('most')} />
          {this.rows}
        </Column>
        <Row justify="space-between" gap={20}>
          {this.skip}
          <Label
            look="small"
            align="right"
            color={textColor.vellum.muted}
            text="Excess runes will be dissolved into corresponding fragments"
            wrap
            style={{ width: 400 }}
          />
        </Row>
      </DialogFrame>
    );
  };

  override onLoad(): void {
    super.onLoad();
    // Brings in changes while the dialog is open, such as spent tickets or diamonds, so that the
    // prices in the rows stay current.
    drawnBy(this, () => this.draw(), {
      on: [MsgId.S2C_981, MsgId.S2C_982, EventType.ITEM_CHANGE, EventType.SKILL_CHANGE_UP],
      attributes: [NET_ATT.net_gold],
    });
  }

  /**
   * Draws what is known already instead of waiting for the requested info. What arrives later is
   * drawn through the events in `onLoad`.
   */
  override refresh(): void {
    Summons.getInstance().requestInfo();
    this.draw();
  }

  private draw(): void {
    const { info } = Summons.getInstance();
    const { epicIn, legendIn, vocation } = info;
    this.epic.show(epicIn, summonRule('epic'));
    this.legend.show(legendIn, summonRule('legend'));
    for (const row of this.rows) row.draw();
    this.corners.show(info);
    // A redraw for the same pool stops here. Otherwise each change of an item would throw the ring
    // back to its first page and close the choice of pools. The field starts at -1, so the first
    // draw passes even for pool 0.
    if (vocation === this.vocation) return;
    this.vocation = vocation;
    this.jackpot.show(bestRunes(vocation));
    this.closeChoice();
  }

  get busy(): boolean {
    return this.isBusy;
  }

  /** The dialog waits for the answer itself, as the button may have disappeared with the previous runes. */
  set busy(isBusy: boolean) {
    this.isBusy = isBusy;
    // The button may belong to a row, which stays, or to the previous result, which may be gone by
    // the time of the answer.
    if (this.pressed?.isValid) this.pressed.busy = isBusy;
  }

  private summon(button: BusyTarget, way: PayOption, count: SummonCount): void {
    // Ignores taps during a summon: the next runes would replace some that the player hasn't seen.
    if (this.busy) return;
    // A way without a price skips this check. With a price, too small a purse ends the attempt
    // before an ad or a question is shown.
    const price = priceOfSummon(way.way, count);
    if (price && price.have < price.need) {
      tellShort(price);
      return;
    }
    const go = () => {
      // Checked again, because time passes while an ad or the question is open, and another summon
      // may have begun meanwhile.
      if (this.busy) return;
      this.pressed = button;
      // The dialog passes itself as the busy target; its setter forwards the state to the tapped
      // button. The button for another round is passed as a function, so that its price and the
      // player's means are read after this summon, not before it.
      Summons.getInstance().summon(this, count, way.way, (won) =>
        this.showResult(won, () => this.makeAgainButton(way, count)),
      );
    };
    // Diamonds are the one way with a question. It reads the price without a check, so that way
    // must have a price for both counts.
    if (way.way === PayWay.videoAd) itemServices.showAd('fuwen', go);
    else if (way.way === PayWay.diamonds)
      PopManager.showPop(this.questionFor(price!.need, count), go, null, DIAMOND_QUESTION_OPTIONS);
    else go();
  }

  /** Question before a summon for diamonds. It names the pool, as a wrong one is easily overlooked. */
  private questionFor(diamonds: number, count: SummonCount): string {
    // Takes the pool that was drawn last, which is the one the player sees. Pool 0 has a row in
    // the table too; without a row the name stays empty.
    const { name = '' } = runePoolChoiceTable.get(this.vocation) ?? {};
    return `Summon ${count === 1 ? 'a rune' : `${count} runes`} of the pool “${name}” for ${diamonds} diamonds?`;
  }

  private showResult(won: readonly SummonedRune[], makeAgain: () => Button | undefined): void {
    // Another round starts while the previous result is still open, so the same view is used again
    // until `endResult` removes it.
    if (!this.result) {
      this.result = make(SummonShow, { onDone: () => this.endResult() });
      this.append(this.result);
    }
    // The stones show the runes, so that messages about them aren't needed.
    MsgBoard.instance?.clearGains();
    // Replaced for each result, so that the button repeats the way and count of the latest summon.
    this.result.makeAgain = makeAgain;
    this.result.show(won, this.skip.on);
  }

  /** Button for the same summon again; `undefined` if none is left. */
  private makeAgainButton(way: PayOption, count: SummonCount): Button | undefined {
    const price = priceOfSummon(way.way, count);
    // Without a price, the first number from `freeSummonsOf` decides: at 0, or if there is none,
    // no button is offered.
    if (!price && !freeSummonsOf(way.way)?.[0]) return undefined;
    // Goes through `summon` again, so the price is checked anew, and diamonds bring up the
    // question once more.
    const onTap = (button: Button) => this.summon(button, way, count);
    return make(Button, {
      name: 'btnAgain',
      text: `${count} more`,
      look: 'primary',
      style: { width: 330 },
      onTap,
      children: (
        <PriceTag
          icon={price && way.icon}
          text={price ? `${price.need}` : way.word!}
          isShort={price && price.have < price.need}
        />
      ),
    });
  }

  private endResult(): void {
    this.result?.destroy();
    // Cleared so that the next summon makes a new view instead of using the destroyed one.
    this.result = undefined;
  }

  private openChoice(): void {
    // Removes a choice that is still open, so that two never lie on top of each other.
    this.closeChoice();
    this.choice = make(PoolChoice, { onClose: () => this.closeChoice() });
    this.choice.show(this.vocation);
    this.append(this.choice);
  }

  private closeChoice(): void {
    this.choice?.destroy();
    this.choice = undefined;
  }
}

/**
 * Epic and legendary runes of a pool. In the pool of all classes the classes take turns, beginning with the player's
 * own.
 */
function bestRunes(vocation: number) {
  const own = GlobalData.playerData.vocation;
  const turns = new Map<number, number>();
  // Counts how many runes of a class came before this one. It changes the counter, so it must run
  // exactly once per rune, in the order from best to worst.
  const turnOf = (of: number) => {
    const turn = turns.get(of) ?? 0;
    turns.set(of, turn + 1);
    return turn;
  };
  // The reversal puts the legendary runes first, provided the pools come in ascending quality.
  // Then the runes are sorted by turn: with own class 2 and the classes 2, 1, 1, 2 the turns are
  // 0, 0, 1, 1, and the fourth rune moves ahead of the third. Thus an epic rune of the own class
  // can precede a legendary one of another. Ids without a row in the rune table are dropped at the
  // end.
  return runePoolsOfClass(vocation)
    .filter(({ quality }) => quality >= EPIC_QUALITY)
    .reverse()
    .flatMap(({ runes }) => runes)
    .map((id) => ({ id, of: runeClassOf(id) ?? 0 }))
    .map(({ id, of }) => ({ id, turn: turnOf(of), isOwn: of === own }))
    .sort((a, b) => a.turn - b.turn || Number(b.isOwn) - Number(a.isOwn))
    .flatMap(({ id }) => runeTable.get(id) ?? []);
}
