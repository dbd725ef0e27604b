/*
 * Offers two buttons, one for a fight and one for a fight with a boss, both opened by shared
 * gallery functions.
 */
import { Column } from '../../src/ui/kit/box';
import { Button } from '../../src/ui/kit/button';
import { openBoss, openFight } from '../open-fight';
import type { Page } from '../page';

export const page: Page = {
  title: 'Stage',
  place: 46,
  make: () => (
    <Column gap={24}>
      <Button text="Everything at once" onTap={openFight} />
      <Button text="Everything and a boss" onTap={openBoss} />
    </Column>
  ),
};
