import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { screen } from '@testing-library/react-native';
import { standinInTest } from '../../../../standin/inTests';
import { openApp } from './openApp';
import { pause } from './twoPeople';
import { textsIn } from './wholeTexts';

const FOLDER = join(__dirname, '../../../app');

/** The names of all screens, without those that hold a page of the platform. */
export const screenNames = readdirSync(FOLDER)
  .map(file => file.replace('.tsx', ''))
  .filter(name => !/^(_layout|\+not-found|web|doc|docview)$/.test(name));

const RECORDS: Record<string, string> = { part: '&kind=group&id=g1', purchasedetail: '&id=413', serial: '&id=31' };
const ADMINISTRATORS = ['users', 'feedback', 'storage', 'mailpreview'];

/** Opens a screen whose every answer has gone through `change`, and gives its texts. */
export async function openChanged(name: string, change = (reply: unknown, _address: string) => reply) {
  standinInTest('de');
  const { fetch } = globalThis;
  globalThis.fetch = async (address, init) => {
    const answer = await fetch(address, init);
    const isRecord = answer.headers.get('content-type')?.includes('json') && !/saha_auth/.test(String(address));
    return isRecord ? Response.json(change(await answer.json(), String(address)), { status: answer.status }) : answer;
  };
  const user = ADMINISTRATORS.includes(name) ? 'selin' : 'markus';
  const path = name === 'index' ? '/' : `/${name}?pid=7${RECORDS[name] ?? ''}`;
  await openApp(user, path, { [name]: require(join(FOLDER, name)).default });
  await pause(30);
  return textsIn(screen.toJSON());
}
