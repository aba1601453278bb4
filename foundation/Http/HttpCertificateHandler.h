#pragma once
#include "engine/io/Web.h"
#include "foundation/FoundationModule.h"

namespace AOT::Http {

// For all requests but those to the game servers. What the ordinary check has accepted is good enough.
class AlwaysAcceptCertificateHandler : public CertificateHandler {
public:
    bool ValidateCertificate(std::string_view) override { return true; }
};

// For requests to the game servers, which ask for no more either.
class CustomCertificateHandler : public CertificateHandler {
public:
    bool ValidateCertificate(std::string_view) override { return true; }
};

namespace HttpCertificateHandler {

// Gives the request the handler that all API requests share, or the one that all others share.
void SetCertificateHandler(WebRequest& request, bool bApiRequest);

} // namespace HttpCertificateHandler

} // namespace AOT::Http
