import { useState } from 'react';
import { confirm } from '@/core/dialogs';
import { toNumber } from '@/core/figures';
import { isSame } from '@/core/isSame';
import { useLeaveGuard } from '@/core/leaving';
import { dotted, t } from '@/core/texts';
import { numberText } from '@/core/written';
import { Button } from '@/kit/Button';
import { Fold } from '@/kit/Fold';
import { Panel } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { WT } from '@/kit/tables';
import { openSite } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { ClientForm } from './ClientForm';
import { Bold, type Drive } from './drives';
import type { StorageDeeds } from './host';
import type { CloudDrive } from './records';
import { Steps } from './Steps';

type Props = { drive: Drive; state: CloudDrive; act: StorageDeeds['act'] };

/** A cloud drive that keeps files for the server: connected, or with all that connecting it takes. */
export function DrivePanel({ drive, state, act }: Props) {
  const { key, takesOld, hasTenant, isFolded } = drive;
  const { ready, account, client_id, has_secret, tenant, in_cloud, pending } = state;
  const texts = drive.texts(state);
  const stored = {
    client_id: client_id ?? '',
    client_secret: '',
    ...(hasTenant && { tenant: tenant === 'consumers' ? tenant : 'common' }),
  };
  // Never in a draft: the phone would keep the secret.
  const [typed, type] = useState<Partial<typeof stored>>({});
  const client = { ...stored, ...typed };
  const isTyped = !isSame(client, stored);
  const leave = useLeaveGuard(isTyped, { forget: () => type({}) });
  const [isOpen, setOpen] = useState(false);

  async function save() {
    await act(`${key}_save`, {
      ...client,
      client_id: client.client_id.trim(),
      client_secret: client.client_secret.trim(),
    });
    // What was typed meanwhile stays.
    type(now => (now === typed ? {} : now));
  }

  async function disconnect() {
    if (await confirm(texts.disconnect, '', t('Bağlantıyı kaldır'), true)) await act(`${key}_disconnect`);
  }

  const status = ready ? dotted(`${t('Bağlı')}: ${account ?? ''}`, texts.detail) : texts.off;
  const content = (
    <>
      <TrText style={WT.text}>{texts.about}</TrText>
      {takesOld && (
        <TrText style={WT.text}>
          {t('Bulutta')}: <Bold>{numberText(toNumber(in_cloud))}</Bold> {t('dosya')} · {t('taşınmayı bekleyen')}:{' '}
          <Bold>{numberText(toNumber(pending))}</Bold>
        </TrText>
      )}
      {ready ? (
        <Row>
          {takesOld && <Button title={t('Şimdi taşı')} onPress={() => act('cloud_sync')} />}
          <Button title={t('Test yüklemesi')} onPress={() => act(`${key}_test`)} />
          <Button kind="ghost" title={t('Bağlantıyı kaldır')} onPress={disconnect} />
        </Row>
      ) : (
        <>
          <Steps steps={texts.steps} />
          <ClientForm
            texts={texts}
            client={client}
            hasSecret={has_secret}
            onChange={change => type({ ...typed, ...change })}
            onSave={isTyped ? save : undefined}
          />
          {!!client_id && has_secret && (
            <>
              <Button
                kind="pri"
                icon="ext"
                iconRight
                title={texts.connect}
                disabled={isTyped}
                onPress={() => openSite('/storage.php')}
              />
              <TrText style={WT.cap}>{t('Hesap izni tarayıcıda verilir: sayfa sitede açılır.')}</TrText>
            </>
          )}
        </>
      )}
    </>
  );
  if (!isFolded) {
    return (
      <Panel title={texts.title} lead={status} bodyStyle={{ gap: 12 }}>
        {content}
      </Panel>
    );
  }
  return (
    <Fold boxed title={texts.title} sub={status} isOpen={isOpen} onToggle={() => leave(() => setOpen(!isOpen))}>
      {content}
    </Fold>
  );
}
