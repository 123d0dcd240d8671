import { AppState } from 'react-native';
import { fileIn, move, readText, writeText } from '@/platform/files';
import type { Place } from '../frontPage';
import { liveStore } from '../liveStore';
import { oneByOne } from '../oneByOne';
import { copyOf, filesIn, hasCopy, isFile, sweepCopies } from './keptFiles';

// Android may end the app while another one is in front, such as the camera: what was typed must be on the phone by then.

const FILE = fileIn('documents', 'tavik-unsaved.json');
/** Written first: a stop in between leaves one of the two whole. */
const NEXT = fileIn('documents', 'tavik-unsaved.next.json');
const LASTS_MS = 7 * 24 * 3_600_000;
const PAUSE_MS = 500;

/** Entries that are done and wait for their user to send them: how many, where he does, and what he wrote. */
export type Waiting = Place & { n: number; text?: string; user: number };

/** By the name of their work. The shell counts them, whatever area they are of. */
export const waitingWork = liveStore<Readonly<Record<string, Waiting>>>({});

/** `hadFiles`: there was no room for picked photos or documents. */
type Kept = { value: unknown; at: number; waits?: Waiting; hadFiles?: boolean };

/** Nothing until the file was read: before that it can't be written. */
let works: Record<string, Kept> | undefined;
let due: ReturnType<typeof setTimeout> | undefined;
const inTurn = oneByOne();

/** Reads what the last run of the app left. Called before the first screen. */
export async function readKeptWork(): Promise<void> {
  if (works) return;
  const found = await read(FILE).catch(() => read(NEXT).catch(() => null));
  const all = Object.entries<Kept>(found ?? {}).filter(([, work]) => work);
  // What waits to be sent may lie in several works, such as the tables of a week and what was tried before: all of its
  // user's stay.
  const waiting = all.flatMap(([, { waits }]) => (waits ? [` ${waits.user} `] : []));
  const stays = ([name, { at }]: [string, Kept]) =>
    Date.now() - at < LASTS_MS || waiting.some(user => name.includes(user));
  works = Object.fromEntries(all.filter(stays));
  for (const [name, { waits }] of Object.entries(works)) tellWaiting(name, waits);
  AppState.addEventListener('change', state => {
    if (due && state !== 'active') write();
  });
}

const read = async (uri: string) => JSON.parse(await readText(uri));

/** The names of all that holds something. */
export const keptNames = () => Object.keys(works ?? {});

export const keptWork = (name: string): unknown => works?.[name]?.value;

export const hadFiles = (name: string) => !!works?.[name]?.hadFiles;

export function tellWaiting(name: string, waits?: Waiting) {
  const { [name]: before, ...others } = waitingWork.read();
  if (waits || before) waitingWork.write(waits ? { ...others, [name]: waits } : others);
}

export function keepWork(name: string, value: unknown, waits?: Waiting) {
  if (!works) return;
  if (Object.keys(value ?? {}).length) works[name] = { value, at: Date.now(), waits };
  else if (name in works) delete works[name];
  else return;
  // Not while he types: a lot may have thousands of results.
  clearTimeout(due);
  due = setTimeout(write, PAUSE_MS);
  // Behind another app no timer runs: a late reply, or what was said into the phone, must be noted at once.
  if (AppState.currentState === 'background') write();
}

function write() {
  clearTimeout(due);
  due = undefined;
  return inTurn(async () => {
    for (const work of Object.values(works ?? {})) {
      for (const { uri } of filesIn(work.value)) work.hadFiles = !(await hasCopy(uri)) || work.hadFiles;
    }
    const text = JSON.stringify(works, withCopies);
    await writeText(NEXT, text);
    await move(NEXT, FILE);
    await sweepCopies(text);
  }).catch(() => {});
}

/** Picked photos lie where the phone may clear them away. */
function withCopies(_: string, value: unknown) {
  if (Array.isArray(value)) return value.filter(each => !isFile(each) || copyOf(each.uri));
  if (!isFile(value)) return value;
  const uri = copyOf(value.uri);
  return uri ? { ...value, uri } : undefined;
}
