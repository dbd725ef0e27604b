import { SvrStatus } from '../../../src/login/servers/server-info.ts';

/** Names of the servers, the oldest first. A server's number follows from the position in this list. */
const names = `Fernhollow Unicorn Moonwatch Amberford Thistledown Greymantle Larkspur Stonebridge Willowmere Emberfall
  Hawthorn Mistral Copperhill Nightbloom Oakenshade Pearlwater Quillhaven Ravenscar Sunfield Tidewell
  Umbervale Violetmoor Wintermark Yarrow Zephyrine Applecross Briarwick Cloudrest Dawnspire Elderglen
  Foxglove Goldenreed Heatherby Inkwell Juniper Kestrel Lanternlight Marigold Northstar Orchard
  Paperwing Riverbend Saffron Tallowtree Silverbrook`.split(/\s+/);

export interface GameServer {
  readonly index: number;
  readonly name: string;
  status: number;
  readonly ip: string;
}

/** The newest server has just opened, the one before it is in maintenance, and the two before that can't be reached. */
export const servers: readonly GameServer[] = names.map((name, i) => {
  const index = i + 1;
  const back = names.length - index;
  const status = [SvrStatus.New, SvrStatus.Weihu, SvrStatus.Old, SvrStatus.NoOpen][back] ?? SvrStatus.Old;
  const isClosed = back === 2 || back === 3;
  return { index, name: `${index} · ${name}`, status, ip: `/${isClosed ? 'closed' : 'game'}/${index}` };
});

export const newestServer = servers.at(-1)!;
