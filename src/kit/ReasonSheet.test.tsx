import { render, screen, userEvent, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { setLang } from '@/core/texts';
import { Button } from './Button';
import { ReasonSheet } from './ReasonSheet';

setLang('de');

const press = (name: string) => userEvent.press(screen.getByRole('button', { name }));
const type = (text: string) => userEvent.type(screen.getByLabelText('Grund'), text);

type Props = { onSend: (reason: string) => Promise<object | undefined>; isOptional?: boolean };

function Request(props: Props) {
  const [isOpen, setOpen] = useState(true);
  const sheet = { of: 'rejected 7', title: 'Ablehnen', button: 'Jetzt ablehnen', onClose: () => setOpen(false) };
  return isOpen ? <ReasonSheet {...sheet} {...props} /> : <Button title="Zu" />;
}

test('a reason is sent once there is one, and stays until it has gone out', async () => {
  const onSend = jest.fn().mockRejectedValueOnce(new Error('Keine Verbindung')).mockResolvedValueOnce(undefined);
  const { unmount } = render(<Request onSend={onSend} />);
  await type('  ');
  await press('Jetzt ablehnen');
  await screen.findByText('Bitte den Grund angeben.');
  expect(onSend).not.toHaveBeenCalled();

  await type('liegt im Lager ');
  await press('Jetzt ablehnen');
  await screen.findByText('Keine Verbindung');
  // Nothing was sent this time.
  await press('Jetzt ablehnen');
  unmount();

  render(<Request onSend={onSend.mockResolvedValue({})} />);
  expect(screen.getByLabelText('Grund')).toHaveDisplayValue('  liegt im Lager ');
  await press('Jetzt ablehnen');
  await screen.findByText('Zu');
  expect(onSend.mock.calls).toEqual(Array(3).fill(['liegt im Lager']));

  screen.unmount();
  render(<Request onSend={onSend} isOptional />);
  expect(screen.getByLabelText('Grund')).toHaveDisplayValue('');
  await press('Jetzt ablehnen');
  await waitFor(() => expect(onSend).toHaveBeenLastCalledWith(''));
});
