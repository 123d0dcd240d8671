import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Select } from '@/kit/Select';
import { TextField } from '@/kit/TextField';
import type { DriveTexts } from './drives';

type Client = { client_id: string; client_secret: string; tenant?: string };

type Props = {
  texts: DriveTexts;
  client: Client;
  /** The server has one. */
  hasSecret?: boolean;
  onChange: (change: Partial<Client>) => void;
  /** Missing while there is nothing to save. */
  onSave?: () => Promise<void>;
};

/** What the provider has given the administrator for the server. */
export function ClientForm({ texts, client, hasSecret, onChange, onSave }: Props) {
  const plain = { autoCapitalize: 'none', autoCorrect: false, autoComplete: 'off' } as const;
  return (
    <>
      <TextField
        {...plain}
        label={texts.id}
        placeholder={texts.idExample}
        value={client.client_id}
        onChangeText={client_id => onChange({ client_id })}
      />
      <TextField
        {...plain}
        secureTextEntry
        label={`${texts.secret} ${hasSecret ? t('(kayıtlı — değiştirmek için yeniden yazın)') : ''}`.trim()}
        value={client.client_secret}
        onChangeText={client_secret => onChange({ client_secret })}
      />
      {client.tenant !== undefined && (
        <Select
          label={t('Hesap türü')}
          value={client.tenant}
          options={[
            ['common', t('Kişisel + kurumsal (önerilen)')],
            ['consumers', t('Yalnız kişisel Microsoft hesabı')],
          ]}
          onChange={tenant => onChange({ tenant })}
        />
      )}
      <Button title={t('Kaydet')} disabled={!onSave} onPress={onSave} style={{ alignSelf: 'flex-end' }} />
    </>
  );
}
