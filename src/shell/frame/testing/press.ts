import { screen, userEvent } from '@testing-library/react-native';
import { Modal } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';

/** What lies over the page covers all of it, also the bar at its foot. */
function isOverPage({ parent }: ReactTestInstance): boolean {
  return !!parent && (parent.type === Modal || isOverPage(parent));
}

export const inFront = (all: ReactTestInstance[]) => all.filter(isOverPage).at(-1) ?? all.at(-1);

/** Presses what is called so as soon as it is there: of several the one in front. */
export async function press(name: string | RegExp, role = 'button') {
  const all = await screen.findAllByRole(role, { name });
  await userEvent.press(inFront(all) as ReactTestInstance);
}

async function field(label: string | RegExp) {
  const all = await screen.findAllByLabelText(label);
  return all.at(-1) as (typeof all)[0];
}

/** Writes behind what the field with this label holds. */
export const type = async (label: string | RegExp, text: string) => userEvent.type(await field(label), text);

/** Writes in its place. */
export async function retype(label: string | RegExp, text: string) {
  await userEvent.clear(await field(label));
  await type(label, text);
}

/** Opens a `Select` and takes one of its options. */
export async function choose(label: string | RegExp, option: string | RegExp) {
  await press(label);
  await press(option, 'radio');
}
