/*
 * Shows the attribute groups in two columns on a panel that slides in and out. makeGroup builds
 * the rows and records them in `groups` together with a reader for each value; updateValues runs
 * these readers later, so a refresh changes texts and visibility without building components
 * again. togglePanel refreshes the values before it slides the panel in.
 */
import { EventType } from '../../core/events/event-type';
import { MyComponent } from '../../core/start/my-component';
import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { animate, stopMotions } from '../../engine/motion';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { motion } from '../../ui/kit/appear';
import { Column, fillParent, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { Cross } from '../../ui/kit/overlays';
import { textColor } from '../../ui/kit/theme';
import { attributeGroups, attributeText, hasAttribute } from '../model/attribute-groups';
import { TipRule } from '../tips/tip-parts';

const { text, muted } = textColor.ink;
const PANEL_SLIDE_SECONDS = 0.22;

/**
 * Links what makeGroup has built to updateValues: `read` gives the current text of a line, and an
 * empty text means that the row is to be hidden.
 */
interface PanelGroup {
  title: Component;
  lines: { row: Component; value: Label; read: () => string }[];
}

/** Panel with the character's attributes. It slides over the stage of the enhancement page from the left. */
export class AttributesPanel extends MyComponent {
  isOpen = false;
  private readonly groups: PanelGroup[] = [];
  private readonly scrollView = make(ScrollView, { name: 'ScrollView', style: { flexGrow: 1, flexBasis: 0 } });

  override view = () => {
    // Groups 0 and 1 fill the left column, and the rest go to the right one.
    const columns = [attributeGroups.slice(0, 2), attributeGroups.slice(2)];
    this.scrollView.children = (
      <Row gap={26} align="flex-start">
        {columns.map((groups) => (
          <Column grow={1}>{groups.map((group) => this.makeGroup(group))}</Column>
        ))}
      </Row>
    );
    return (
      <Row skin="tooltip" align="stretch" style={{ ...fillParent, paddingLeft: 22, paddingVertical: 10 }}>
        {this.scrollView}
        <Cross onTap={() => this.togglePanel()} />
      </Row>
    );
  };

  override onLoad(): void {
    this.style = fillParent;
    this.node.blocksTouch = true;
    this.visible = false;
    // A closed panel can skip the update, because togglePanel reads all values again when it
    // opens.
    this.on.addEvent(EventType.ATTR_CHANGE, () => this.isOpen && this.updateValues());
  }

  togglePanel(): void {
    const { node } = this;
    this.isOpen = !this.isOpen;
    // A tap can come in the middle of a slide. The closing motion ends by hiding the node, so if
    // it ran on it would hide a panel that has just been opened again.
    stopMotions(node);
    if (this.isOpen) {
      this.updateValues();
      // Starts one panel width to the left and transparent. With reduced motion x stays 0, and the
      // panel only fades.
      Object.assign(node, { visible: true, alpha: 0, x: motion.isReduced ? 0 : -node.width });
      animate(node).to(PANEL_SLIDE_SECONDS, { x: 0, alpha: 1 }, 'cubicOut').start();
    } else {
      animate(node)
        .to(PANEL_SLIDE_SECONDS, { x: motion.isReduced ? 0 : -node.width, alpha: 0 }, 'cubicIn')
        .call(() => {
          node.visible = false;
        })
        .start();
    }
  }

  private makeGroup(group: (typeof attributeGroups)[number]): Component[] {
    const title = <TipRule text={group.title} />;
    const lines = group.lines.map((line) => {
      const value = make(Label, { look: 'heavy', color: text });
      const row = (
        <Row justify="space-between" style={{ height: 32, paddingHorizontal: 10 }}>
          <Label look="plate" color={muted} text={line[1]} />
          {value}
        </Row>
      );
      // Lines of percentage groups are read even if hasAttribute would deny them; other lines then
      // give an empty text.
      return { row, value, read: () => (group.isPercent || hasAttribute(line) ? attributeText(group, line) : '') };
    });
    this.groups.push({ title, lines });
    return [title, ...lines.map(({ row }) => row)];
  }

  /** Updates the values, and hides attributes that the character doesn't have. */
  private updateValues(): void {
    for (const { title, lines } of this.groups) {
      for (const { row, value, read } of lines) {
        value.text = read();
        row.visible = value.text !== '';
      }
      // Relies on the visibility set in the loop above: one visible row keeps the title, and a
      // group without any loses it.
      title.visible = lines.some(({ row }) => row.visible);
    }
  }
}
