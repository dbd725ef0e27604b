import { simulatedFaults } from '../../content/configuration.ts';
import { endpoints } from './endpoints.ts';

/** `/api/loseTables?on=1` hides the design tables, to test the client without them; `?on=0` brings them back. */
endpoints.set('loseTables', (query) => {
  simulatedFaults.isArchiveLost = query.get('on') === '1';
  return { code: 0, message: '', result: {} };
});
