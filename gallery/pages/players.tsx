/*
 * Shows the same sample players in four kinds of lists, one per tab, and below them buttons that
 * open the player menu in several forms. The lists are created once and filled together, and a tab
 * then only changes which of them is visible. The menus are opened either through `uiServices` or
 * directly through `openMenu`, which asks for each entry there is.
 */
import { make } from '../../src/engine/make';
import { completeRecord } from '../../src/social/friends/acquaintance';
import { PeopleList } from '../../src/social/friends/people-list';
import { ViewType } from '../../src/social/friends/view-type';
import { PlayerMenu } from '../../src/social/players/player-menu';
import type { MenuParams } from '../../src/social/players/player-menu-tips';
import { DialogName } from '../../src/ui/dialogs/dialog-name';
import { LayerManager } from '../../src/ui/dialogs/layer-manager';
import { Box, Column } from '../../src/ui/kit/box';
import { Button } from '../../src/ui/kit/button';
import { Heading } from '../../src/ui/kit/panel';
import { uiServices } from '../../src/ui/services';
import { Tab } from '../../src/ui/widgets/tab';
import type { Page } from '../page';

/**
 * `completeRecord` takes partial records, so each sample names just what matters to it. The third
 * has colour markup in its name and is long, which shows how the lists cope with both.
 */
const samplePlayers = [
  completeRecord({ id: '1', name: 's1.Bramwell', lv: 47, vocation: 6, race: 3, zhanli: 48_260, isOnLine: 1 }),
  completeRecord({ id: '2', name: 's1.Isolde', lv: 58, vocation: 3, race: 1, zhanli: 61_900, guildName: 'Ironwood' }),
  completeRecord({ id: '3', name: 's1.<color=red>Maud</color> the Unbelievable', lv: 55, vocation: 1, race: 5 }),
];
const firstPlayer = samplePlayers[0]!;
/**
 * These entries are passed as `gray` by the "Partly grey" button.
 */
const { Chat, Add, blacklist } = PlayerMenu;

/**
 * `params` is spread last, so a caller can replace the player or the entries. "Only a name" swaps
 * the player for one with little more than an id and a name, and keeps the full set of entries.
 */
const openMenu = (params: Partial<MenuParams>) =>
  LayerManager.showDlgById(DialogName.PlayerMenuTips, {
    player_info: firstPlayer,
    btn_tab: Object.values(PlayerMenu),
    ...params,
  });

/** Lists of other players, and the menus with what can be done with them. */
class Players extends Column {
  /**
   * In the order of the tab labels, since the handler in `view` shows the list whose position
   * equals the selected index.
   */
  private readonly lists = [
    new PeopleList('friends', { viewType: ViewType.friend }, 'noFriends'),
    new PeopleList('requests', { viewType: ViewType.apply }, 'noRequests'),
    new PeopleList('found', { viewType: ViewType.search }, 'search'),
    new PeopleList('blocked', { viewType: ViewType.black }, 'nobodyBlocked'),
  ];
  private readonly tabs = make(Tab, { look: 'inner', tabs: ['Friends', 'Requests', 'Found', 'Blocked'] });

  view = () => {
    this.gap = 16;
    this.grow = 1;
    // Fills hidden lists too, so that changing tabs needs no further loading.
    for (const list of this.lists) list.show(samplePlayers, '');
    // Has to be bound before the first tab is selected, otherwise all four lists would be visible
    // at the start.
    this.tabs.bindSelectHandler((shown) => {
      for (const [place, list] of this.lists.entries()) list.visible = place === shown;
    });
    this.tabs.selectIndex = 0;
    const one = (text: string, onTap: () => void) => <Button text={text} style={{ width: '48%' }} onTap={onTap} />;
    return [
      this.tabs,
      this.lists,
      <Heading text="Menus" />,
      <Box style={{ flexWrap: 'wrap', gap: 24 }}>
        {one('Usual', () => uiServices.openPlayerMenu(firstPlayer))}
        {one('All entries', () => openMenu({}))}
        {one('Only a name', () => openMenu({ player_info: { id: '4', name: 'Corin', serverId: '' } }))}
        {one('Partly grey', () => uiServices.openPlayerMenu(firstPlayer, { gray: [Chat, Add, blacklist] }))}
      </Box>,
    ];
  };
}

export const page: Page = { title: 'Players', place: 47, make: () => <Players /> };
