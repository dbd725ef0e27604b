/*
 * Provides the shared layout and redraw cycle of the rune popups. Subclasses set the title and the
 * foot in their constructors and implement `draw`, which passes a row to `showRune` and fills the
 * note, the table and the foot. `refresh` stores the id and draws; later item and skill events
 * draw again with the stored id.
 */
import { EventType } from '../../../core/events/event-type';
import type { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import { PaidStep } from '../../../items/widgets/paid-step';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Box, Column, fillParent, Row } from '../../../ui/kit/box';
import { Flash } from '../../../ui/kit/burst';
import { Popup } from '../../../ui/kit/frame';
import { GrowthTable } from '../../../ui/kit/growth-table';
import { Label } from '../../../ui/kit/label';
import { qualities, textColor } from '../../../ui/kit/theme';
import { runeEffectText } from '../rune-strength';
import type { RuneRow } from '../rune-table';
import { qualityOf, runeQualityNames, skillNameOf } from '../runes';
import { RuneStone } from '../stones/rune-stone';

const STONE_SIZE = 116;

/**
 * Base class of the popups about a rune: its effects now and after the next step, the price, and a button. The
 * parameter is the id of the rune.
 */
export abstract class RuneDlg extends BaseDialog<string> {
  override kind = 'popup' as const;
  override closesOutside = true;
  protected id = '';
  protected readonly table = new GrowthTable();
  protected readonly foot = new PaidStep();
  /** Text below the name. */
  protected readonly note = make(Label, { look: 'small', color: textColor.vellum.muted });
  protected readonly frame = make(Popup, {
    onClose: this.onClickCloseBtn,
    pageStyle: { alignItems: 'stretch', gap: 18, paddingHorizontal: 20 },
  });
  private readonly txtName = make(Label, { look: 'heading', fit: true });
  private readonly txtSkill = make(Label, { color: textColor.vellum.muted, fit: true });
  private readonly txtEffect = make(Label, { align: 'center', wrap: true });
  private readonly flash = make(Flash, { style: fillParent });
  private readonly place = make(Box, { style: fillParent });
  /**
   * Row whose stone and names are on display, so that `showRune` can tell whether they need
   * replacing.
   */
  private shown?: RuneRow;

  view = (): Component => {
    this.frame.children = [
      <Row gap={20} style={{ paddingLeft: 8 }}>
        <Box style={{ width: STONE_SIZE, height: STONE_SIZE }}>{[this.flash, this.place]}</Box>
        <Column gap={6} grow={1}>
          {[this.txtName, this.txtSkill, this.note]}
        </Column>
      </Row>,
      this.txtEffect,
      this.table,
      this.foot,
    ];
    return this.frame;
  };

  override onLoad(): void {
    super.onLoad();
    // The id is empty until the first `refresh`, and an event before that has no rune to draw.
    const draw = () => this.id && this.draw();
    this.on.addEvent(EventType.SKILL_CHANGE_UP, draw);
    this.on.addEvent(EventType.ITEM_CHANGE, draw);
  }

  /**
   * Without an argument, the current rune is drawn again.
   */
  override refresh(id = this.id): void {
    this.id = id;
    this.draw();
  }

  /**
   * Runs after events too, so an implementation has to cope with a rune that is gone since the
   * last drawing. Those here close the popup in that case.
   */
  protected abstract draw(): void;

  protected showRune(row: Readonly<RuneRow>, rate = 1): void {
    // Set before the comparison below, since a new rank changes the rate while the row stays the
    // same. The stone and the names depend on the row alone and are kept.
    this.txtEffect.text = runeEffectText(row, rate);
    if (row === this.shown) return;
    this.shown = row;
    const stone = new RuneStone(STONE_SIZE, row);
    // Half of 116 is 58, which puts the stone's origin in the middle of its box.
    stone.node.position.set(STONE_SIZE / 2);
    this.place.replaceChildren(stone);
    this.txtName.text = row.name;
    this.txtName.color = qualities[qualityOf(row)].onVellum;
    this.txtSkill.text = `${runeQualityNames[row.quality]} rune for ${skillNameOf(row)}`;
  }

  /** Called when the level or the rank has risen. */
  protected celebrateStep(): void {
    // Call this after the table has its new growths, as the highlight concerns the values now on
    // display.
    this.flash.play();
    this.table.highlightGains();
  }
}
