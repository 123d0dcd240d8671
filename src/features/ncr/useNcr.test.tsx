import { screen, userEvent } from '@testing-library/react-native';
import { useWebDict } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { openApp } from '@/shell/frame/testing/openApp';
import { TrText } from '@/ui/TrText';
import { standinInTest } from '../../../standin/inTests';
import { ncrs } from '../../../standin/ncr/ncrs';
import { useNcr } from './useNcr';

test('a record that a colleague has moved on shows as it is now, and can then be changed', async () => {
  const server = standinInTest();
  const stored = ncrs(server.state, 7).find(({ status }) => status === 'open');
  if (!stored) throw new Error('No open record');
  const onChange = jest.fn();
  function Record() {
    useWebDict('ncr.');
    const { query, actions } = useNcr(stored?.key ?? '', { pid: 0, area: '' }, onChange);
    return (
      <>
        <TrText>{query.data && `${query.data.status} ${query.data.preventive ?? ''}`}</TrText>
        <Button title="Weiter" onPress={() => actions.save({ status: 'in_fix', preventive: 'Vorwärmen' })} />
      </>
    );
  }
  await openApp('markus', '/ncr', { ncr: Record });
  await screen.findByText(/^open/);
  stored.status = 'verified';
  await userEvent.press(screen.getByRole('button', { name: 'Weiter' }));
  await screen.findByText(new RegExp(`^${stored.code} `));
  expect(screen.getByText(/^verified/)).toBeVisible();
  await userEvent.press(screen.getByRole('button', { name: 'OK' }));

  onChange.mockClear();
  await userEvent.press(screen.getByRole('button', { name: 'Weiter' }));
  await screen.findByText('in_fix Vorwärmen');
  expect(onChange).toHaveBeenCalled();
});
