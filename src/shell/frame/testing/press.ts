import { screen, userEvent } from '@testing-library/react-native';

/** Presses what is called so as soon as it is there: of several the one in front. */
export async function press(name: string | RegExp, role = 'button') {
  const all = await screen.findAllByRole(role, { name });
  await userEvent.press(all.at(-1) as (typeof all)[0]);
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
