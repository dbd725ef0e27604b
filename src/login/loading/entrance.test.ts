/*
 * Runs Entrance through different orders of loading, login, choice and connection loss, and
 * compares one log with an expected string. Each step writes its own name before it calls the
 * entrance, and the two actions write ASK and ENTER into the same log. The string therefore shows
 * after which step a door opened, and that it didn't open a second time.
 */
import { expect, test } from 'vitest';
import { Entrance } from './entrance';

const steps = {
  tables: (entrance: Entrance) => entrance.onTablesLoaded(),
  pools: (entrance: Entrance) => entrance.onPoolsLoaded(),
  // With false, no character is known yet, unless the entrance was made with isReconnect: then
  // 'login' alone already gives ENTER.
  login: (entrance: Entrance) => entrance.onAuthenticated(false),
  'login with a role': (entrance: Entrance) => entrance.onAuthenticated(true),
  choice: (entrance: Entrance) => entrance.onRoleChosen(),
  loss: (entrance: Entrance) => entrance.onConnectionLost(),
};

// A capital word belongs to the step just before it. In 'tables login ASK pools choice ENTER', the
// login opens the dialog, the pools open nothing as no character is chosen yet, and the choice
// enters the game.
test.each<[order: (keyof typeof steps)[], doors: string, isReconnect?: boolean]>([
  [['tables', 'login', 'choice', 'pools'], 'tables login ASK choice pools ENTER'],
  [['tables', 'login', 'pools', 'choice'], 'tables login ASK pools choice ENTER'],
  [['login', 'tables', 'choice', 'pools'], 'login tables ASK choice pools ENTER'],
  [['login', 'tables', 'pools', 'choice'], 'login tables ASK pools choice ENTER'],
  [['tables', 'pools', 'login', 'choice'], 'tables pools login ASK choice ENTER'],
  [['login with a role', 'tables', 'pools'], 'login with a role tables pools ENTER'],
  [['tables', 'login with a role', 'pools'], 'tables login with a role pools ENTER'],
  [['tables', 'pools', 'login with a role'], 'tables pools login with a role ENTER'],
  [['login'], 'login ENTER', true],
  [['login with a role'], 'login with a role ENTER', true],
  // The player may tap a second time, or the timer of the dialog may run out.
  [['tables', 'login', 'choice', 'choice', 'pools', 'choice'], 'tables login ASK choice choice pools ENTER choice'],
  // After a new login, the character has to enter the world again as well.
  [
    ['pools', 'tables', 'login with a role', 'loss', 'login with a role'],
    'pools tables login with a role ENTER loss login with a role ENTER',
  ],
  // The list of characters may have changed by the new login.
  [['tables', 'pools', 'login', 'loss', 'login', 'choice'], 'tables pools login ASK loss login ASK choice ENTER'],
  [
    ['pools', 'tables', 'login', 'loss', 'choice', 'login with a role'],
    'pools tables login ASK loss choice login with a role ENTER',
  ],
])('%j: the character dialog and the game each open once, when everything is ready', (order, doors, isReconnect) => {
  const log: string[] = [];
  const entrance = new Entrance({ openRoleDialog: () => log.push('ASK'), enter: () => log.push('ENTER') }, isReconnect);
  for (const step of order) {
    log.push(step);
    steps[step](entrance);
  }
  expect(log.join(' ')).toBe(doors);
});
