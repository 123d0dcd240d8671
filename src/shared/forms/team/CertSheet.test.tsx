import { render, screen, userEvent, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import type { ReactTestInstance } from 'react-test-renderer';
import { addDays, addMonths, today } from '@/core/dates';
import { loadWebDict, wt } from '@/core/server/webDict';
import { setLang } from '@/core/texts';
import { writeBytes } from '@/platform/__mocks__/files';
import { phone } from '@/platform/__mocks__/images';
import { DialogHost } from '@/ui/DialogHost';
import { standinInTest } from '../../../../standin/inTests';
import { certTypesIn } from '../../../../standin/people/certTypes';
import { people } from '../../../../standin/people/people';
import { CertSheet } from './CertSheet';
import type { CertHolder, CertType } from './records';

const server = standinInTest();
const saved = jest.fn();
const button = (name: string | RegExp) => screen.getByRole('button', { name });
const press = (name: string | RegExp) => userEvent.press(button(name));

beforeAll(async () => {
  setLang('de');
  await server.signIn('markus');
  await loadWebDict(['people.', 'common.']);
});

const onServer = (id: number) => people(server.state).find(person => person.person_id === id);

/** The sheet on the screen of a person, which knows what it was last told of him. */
function open(id: number, code = '', rights = {}) {
  const person = structuredClone(onServer(id)) as CertHolder;
  function Screen() {
    const [isOpen, setOpen] = useState(true);
    const [types, setTypes] = useState<CertType[]>(certTypesIn(server.state, 'de'));
    return (
      <>
        <CertSheet
          open={isOpen}
          onClose={() => setOpen(false)}
          T={wt}
          p={person}
          code={code}
          types={types}
          onTypes={setTypes}
          onSaved={saved}
          {...rights}
        />
        <DialogHost />
      </>
    );
  }
  render(<Screen />);
}

test('a new certificate of a new type, with its photo', async () => {
  open(102, '', { canNewType: true });
  await press(/^Art des Nachweises/);
  await userEvent.press(screen.getByRole('radio', { name: '+ Neue Art' }));
  await press('Hinzufügen');
  expect(screen.getByRole('alert')).toHaveTextContent('Name der neuen Art');
  await userEvent.type(screen.getByLabelText('Name der neuen Art'), 'Hubarbeitsbühne');
  await userEvent.type(screen.getByLabelText('Wie viele Monate gültig?'), '1x2');
  await press('Hinzufügen');

  expect(await screen.findByText('Diese Art ist 12 Monate gültig.')).toBeVisible();
  await press(/^Ausgestellt am/);
  await press('Heute');
  phone.picks = [{ uri: 'card', width: 900, height: 600 }];
  await writeBytes('card.jpg', new Uint8Array(4));
  await press('Foto aufnehmen');
  await press('Speichern');
  await waitFor(() => expect(saved).toHaveBeenLastCalledWith('Gespeichert. Der Nachweis wartet auf die Prüfung.'));
  expect(onServer(102)?.certs).toMatchObject([
    { cert_code: 'own_9', issued_on: today(), valid_until: addDays(addMonths(today(), 12), -1), file_id: 0 },
  ]);
  expect(screen.queryByText('Nachweis hinzufügen')).toBeNull();
});

test('an edited certificate keeps its type, and what was typed survives a failure and a stray tap', async () => {
  open(101, 'welder', { canNewType: true, canVerify: true });
  await press(/^Art des Nachweises/);
  expect(screen.getAllByRole('radio')).toHaveLength(1);
  await userEvent.press(screen.getByRole('radio'));

  const number = screen.getByLabelText('Nachweis-Nr.');
  await userEvent.clear(number);
  await userEvent.type(number, 'TR-1');
  server.fail('/api/people.php?a=cert_save', 'broken');
  await press('Speichern');
  expect(await screen.findByRole('alert')).toHaveTextContent(/Serverfehler/);

  const cross = button('Schließen');
  await userEvent.press(cross);
  await userEvent.press(cross);
  expect(screen.getByText('Änderungen noch nicht gespeichert.')).toBeVisible();
  await press('Abbrechen');
  expect(screen.queryByText('Änderungen noch nicht gespeichert.')).toBeNull();
  expect(number).toHaveDisplayValue('TR-1');
  await press('Speichern');
  await waitFor(() => expect(saved).toHaveBeenLastCalledWith('Gespeichert.'));
  expect(onServer(101)?.certs).toMatchObject([{ cert_no: 'TR-1', valid_until: '2032-03-11' }]);
});

test('a certificate is deleted only after a yes', async () => {
  open(101, 'welder');
  await press('Löschen');
  await press('Abbrechen');
  expect(onServer(101)?.certs).toHaveLength(1);
  await press('Löschen');
  await userEvent.press(screen.getAllByRole('button', { name: 'Löschen' })[0] as ReactTestInstance);
  await waitFor(() => expect(onServer(101)?.certs).toEqual([]));
});
