import { useState } from 'react';
import { Input } from '@/components/Input';
import { useTranslate } from '@/core/shared/text';
import type { ChatRoomId } from '../state';
import { type ChatMirror, sendMessage } from '../sending/sendMessage';

export function MessageInput({ mirror, ...room }: ChatRoomId & { mirror?: ChatMirror }) {
  const t = useTranslate();
  const [text, setText] = useState('');
  return (
    <Input
      value={text}
      onChangeText={setText}
      placeholder={t('liveChat.messageInput.placeholder')}
      onSubmitEditing={() => {
        setText('');
        sendMessage({ ...room, mirror, message: text }).catch(() => setText(text));
      }}
      style={{ flex: 0 }}
    />
  );
}
