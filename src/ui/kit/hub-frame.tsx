import type { Child, Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import { Column, Page } from './box';

/**
 * Frame of a view above the bottom bar of the main screen. Has no title, as the open tab of the bottom bar names the
 * view.
 */
export class HubFrame extends Column {
  private readonly page = new Page();
  tabs?: Component;

  constructor(node?: Node) {
    super(node);
    this.skin = 'cover';
    this.node.blocksTouch = true;
    this.style = { position: 'absolute', left: 8, right: 8, top: 14, bottom: 8, padding: 12 };
    this.page.style = { flexGrow: 1, flexBasis: 0, marginTop: 64, padding: 26, paddingTop: 24 };
  }

  override set children(children: Child) {
    this.page.children = children;
  }

  view = (): Child => this.page;

  onLoad(): void {
    if (this.tabs) this.tabs.style = { top: 2, left: 24, right: 24, gap: 5 };
    this.append(this.tabs);
  }
}
