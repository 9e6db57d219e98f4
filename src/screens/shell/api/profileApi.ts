/*
 * Asks for the profile through the service client, without parameters.
 */
import { apiServiceClient } from '@/services/apiServiceClient'

export const apiGetProfile = () => apiServiceClient.get('auth/profile')
