/*
 * Calls for the news list, the read and remove actions and the unread check. Each returns the
 * service client's promise as it is, failures included.
 */
import { apiServiceClient } from '@/services/apiServiceClient'
import type { RawNewsCategory } from '../models/newsTypes'

export const apiGetNews = (params?: object) => apiServiceClient.get<RawNewsCategory[]>('news/list', { params })
export const apiReadNews = ({ id }: { id: number }) => apiServiceClient.post(`news/read/${id}`)
export const apiRemoveNews = ({ id }: { id: number }) => apiServiceClient.post(`news/remove/${id}`)
export const apiCheckUnreadNews = () => apiServiceClient.get('news/check-unread')
