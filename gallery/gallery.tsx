/*
 * Shows a menu with one button for each page and swaps it for the page that was tapped. The menu
 * is a single component that stays alive: opening a page hides it and appends a new `PageScreen`,
 * and closing destroys that screen and makes the menu visible again. A page named in the address
 * is opened on load in the same way as by a tap.
 */
import { Component } from '../src/engine/component';
import { make } from '../src/engine/make';
import { Box } from '../src/ui/kit/box';
import { Button } from '../src/ui/kit/button';
import { DialogFrame } from '../src/ui/kit/frame';
import { type Page, pages } from './page';

const fullSize = { position: 'absolute', left: 0, right: 0, top: 0, bottom: 0 } as const;

/** One page of the gallery in a dialog's frame. */
export class PageScreen extends Component {
  page!: Page;
  onClose?: () => void;

  view = () => {
    this.style = fullSize;
    return (
      <DialogFrame title={this.page.title} onClose={this.onClose}>
        {this.page.make()}
      </DialogFrame>
    );
  };
}

/** List of all pages with the shared components. `/gallery?page=Lists` opens a page directly. */
export class Gallery extends Component {
  private readonly menu = make(Component, { style: fullSize });
  private shownPage?: Component;

  view = () => {
    this.style = fullSize;
    this.menu.children = (
      <DialogFrame title="Gallery">
        <Box style={{ flexWrap: 'wrap', gap: 20 }}>
          {pages.map((page) => (
            <Button text={page.title} style={{ width: 206 }} onTap={() => this.open(page)} />
          ))}
        </Box>
      </DialogFrame>
    );
    return this.menu;
  };

  onLoad(): void {
    // The title must match exactly, so `?page=lists` doesn't open `Lists`. If the parameter is
    // absent or names no page, nothing is found and the menu stays.
    const asked = new URLSearchParams(location.search).get('page');
    const page = pages.find(({ title }) => title === asked);
    if (page) this.open(page);
  }

  private open(page: Page): void {
    this.menu.visible = false;
    this.shownPage = make(PageScreen, { page, onClose: () => this.close() });
    this.append(this.shownPage);
  }

  private close(): void {
    this.shownPage?.destroy();
    this.menu.visible = true;
  }
}
